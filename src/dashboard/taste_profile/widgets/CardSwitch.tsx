import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { StyleSheet } from 'react-native';

import { ToggleSwitch, type ToggleSwitchItem } from '@/ui/fields/ToggleSwitch';
import { colors, fontSizes } from '@/ui/theme/theme';
import { useCardContentWidth, useIsCardNarrow } from './SimpleCard';

export const SWITCH_HEIGHT = 42;

interface CardSwitchProps {
  options: readonly [ToggleSwitchItem, ToggleSwitchItem];
  selected: string;
  onToggle: () => void;
  /** A thumb up on the left, a thumb down on the right. */
  hasThumbs?: boolean;
}

/** A switch across the whole width of a card. */
export function CardSwitch({ options, selected, onToggle, hasThumbs = false }: CardSwitchProps) {
  const width = useCardContentWidth();
  const optionWidth = Math.floor(width / 2);
  const isLeft = selected === options[0].id;
  const label = useIsCardNarrow() ? styles.narrowLabel : styles.label;
  return (
    <ToggleSwitch
      activeOptionHeight={38}
      backgroundColor={colors.background.b100}
      hasIcons={hasThumbs}
      Icon1={<Thumb isOn={isLeft} />}
      icon1ContainerStyle={!isLeft && styles.faded}
      Icon2={<Thumb isOn={!isLeft} />}
      icon2ContainerStyle={[styles.turned, isLeft && styles.faded]}
      inactiveToggleOptionWidth={optionWidth}
      leftToggleLabelStyle={[label, !isLeft && styles.otherLabel]}
      rightToggleLabelStyle={[label, isLeft && styles.otherLabel]}
      selectedItem={selected}
      showBoxShadowForActiveOption
      switchItemsData={options}
      toggleSwitch={onToggle}
      toggleWidth={optionWidth}
      width={width}
    />
  );
}

const Thumb = ({ isOn }: { isOn: boolean }) => (
  <ThumbsUpIcon color={colors.secondary.s900} size={14} weight={isOn ? 'fill' : 'bold'} />
);

const styles = StyleSheet.create({
  faded: { opacity: 0.4 },
  turned: { transform: [{ rotate: '180deg' }] },
  label: { fontSize: fontSizes.small },
  narrowLabel: { fontSize: fontSizes.xsmall },
  otherLabel: { color: colors.secondary.s600 },
});
