import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { Vibration } from 'react-native';

const styles = {
  impactLight: ImpactFeedbackStyle.Light,
  impactMedium: ImpactFeedbackStyle.Medium,
  impactHeavy: ImpactFeedbackStyle.Heavy,
  rigid: ImpactFeedbackStyle.Rigid,
  soft: ImpactFeedbackStyle.Soft,
} as const;

export type HapticPattern = keyof typeof styles;

const PLAIN_VIBRATION_MS = 20;

/** A short haptic tap. Never throws: devices without a haptic engine vibrate instead. */
export function knock(pattern: HapticPattern): void {
  impactAsync(styles[pattern]).catch(() => Vibration.vibrate(PLAIN_VIBRATION_MS));
}
