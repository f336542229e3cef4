import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { setV3App } from '@/core/session/storage';
import { restartApplication } from '@/platform/restart';
import { BUTTON_TYPES, OvButton } from './OvButton';

const INTERFACES = [
  { isV3App: true, label: 'Use V3 APP' },
  { isV3App: false, label: 'Use V2 APP' },
];

interface InterfaceButtonsProps {
  /** Called before the restart. */
  onChoose?: () => void;
  buttonStyle?: StyleProp<ViewStyle>;
  style: StyleProp<ViewStyle>;
}

/** For the operator's staff: restarts the app with the newer or the older interface. */
export function InterfaceButtons({ buttonStyle, onChoose, style }: InterfaceButtonsProps) {
  const switchInterface = async (isV3App: boolean) => {
    onChoose?.();
    await setV3App(isV3App);
    await restartApplication();
  };
  return (
    <View style={[styles.row, style]}>
      {INTERFACES.map(({ isV3App, label }) => (
        <OvButton
          height={44}
          key={label}
          label={label}
          onClick={() => void switchInterface(isV3App)}
          style={[styles.button, buttonStyle]}
          variant={BUTTON_TYPES.outline}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { columnGap: 12, flexDirection: 'row' },
  button: { flex: 1 },
});
