import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import { type ReactNode, useState } from 'react';
import {
  type DimensionValue,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

import { OvButton } from '../buttons/OvButton';
import { BottomDrawer } from '../overlays/BottomDrawer';
import { Text } from '../Text';
import { actuatedNormalize } from '../theme/sizing';
import { colors, fontSizes, shadows, textStyles } from '../theme/theme';

/** An option as the picker reads it without `labelKey`. Callers may add fields: `onChange` gets the whole item. */
export interface PickerItem {
  label: string;
  value: number | string;
}

interface PickerProps<Item extends object> {
  items?: readonly Item[];
  /** The field that contains an item's text. */
  labelKey?: string;
  /** The selected text, or a prompt when nothing is selected. */
  selectedItemLabel: string;
  /** For screen readers, where the selected text doesn't tell what it is for. */
  accessibilityLabel?: string;
  onChange: (item: Item) => void;
  renderLabel?: (item: Item) => ReactNode;
  /** Smaller type and margins, for two pickers in one row. */
  isCompact?: boolean;
  hasIcon?: boolean;
  icon?: ReactNode;
  selectedItemButtonWidth?: DimensionValue;
  selectedItemButtonStyle?: StyleProp<ViewStyle>;
  selectedItemLabelStyle?: StyleProp<TextStyle>;
  selectedItemTextContainer?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/** A button with the selected option, which opens a drawer with all of them. */
export function Picker<Item extends object = PickerItem>({
  items = [],
  labelKey = 'label',
  selectedItemLabel,
  accessibilityLabel,
  onChange,
  renderLabel,
  isCompact = false,
  hasIcon = false,
  icon,
  selectedItemButtonWidth = 200,
  selectedItemButtonStyle,
  selectedItemLabelStyle,
  selectedItemTextContainer,
  style,
}: PickerProps<Item>) {
  const [isVisible, setIsVisible] = useState(false);
  const { height: windowHeight } = useWindowDimensions();
  const close = () => setIsVisible(false);
  const choose = (item: Item) => {
    onChange(item);
    close();
  };
  const Caret = isVisible ? CaretUpIcon : CaretDownIcon;
  return (
    <View style={style}>
      <OvButton
        accessibilityLabel={accessibilityLabel ?? selectedItemLabel}
        aria-expanded={isVisible}
        childrenContainerStyle={[styles.buttonContent, isCompact && styles.compactContent]}
        onClick={() => setIsVisible(true)}
        style={[styles.button, selectedItemButtonStyle]}
        width={selectedItemButtonWidth}
      >
        <View style={[styles.textContainer, selectedItemTextContainer]}>
          {hasIcon && <View>{icon}</View>}
          <Text style={[styles.buttonLabel, isCompact && styles.compactLabel, selectedItemLabelStyle]}>
            {selectedItemLabel}
          </Text>
        </View>
        <Caret color={colors.secondary.s900} size={16} weight="bold" />
      </OvButton>
      <BottomDrawer
        height={Math.floor(windowHeight / 2)}
        isVisible={isVisible}
        label="Options"
        onClose={close}
      >
        {items.length === 0 ? (
          <View style={styles.empty}>
            <Text style={styles.emptyText}>No Options Available</Text>
          </View>
        ) : (
          <ScrollView bounces={false} contentContainerStyle={styles.options}>
            {items.map((item, index) => (
              <OvButton
                accessibilityLabel={getText(item, labelKey)}
                childrenContainerStyle={[styles.option, index > 0 && styles.separator]}
                // Keyed by position: the list is never reordered, and not every caller's items have an id.
                key={index}
                onClick={() => choose(item)}
                width="100%"
              >
                {renderLabel ? (
                  renderLabel(item)
                ) : (
                  <Text style={styles.optionText}>{getText(item, labelKey)}</Text>
                )}
              </OvButton>
            ))}
          </ScrollView>
        )}
      </BottomDrawer>
    </View>
  );
}

function getText(item: object, key: string): string {
  const text: unknown = Reflect.get(item, key);
  return typeof text === 'string' ? text : '';
}

const styles = StyleSheet.create({
  button: {
    backgroundColor: colors.background.b0,
    borderRadius: 36,
    minHeight: 36,
    paddingVertical: 4,
    ...shadows.touch,
  },
  buttonContent: {
    alignItems: 'center',
    columnGap: 8,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    width: '100%',
  },
  textContainer: { alignItems: 'center', columnGap: 8, flex: 1, flexDirection: 'row' },
  buttonLabel: { ...textStyles.strong, flexShrink: 1, fontSize: actuatedNormalize(fontSizes.default) },
  compactContent: { columnGap: 2, paddingLeft: 12, paddingRight: 8 },
  compactLabel: { fontSize: actuatedNormalize(15) },
  options: { paddingBottom: 16, paddingHorizontal: 16, paddingTop: 8 },
  option: { justifyContent: 'center', minHeight: 52, paddingVertical: 12, width: '100%' },
  separator: { borderTopColor: colors.secondary.s300, borderTopWidth: 1 },
  optionText: textStyles.lead,
  empty: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  emptyText: textStyles.heading,
});
