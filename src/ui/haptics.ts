import { knock } from '@/platform/haptics';
import { isIos } from './theme/sizing';

export const VIBRATION_METHODS = {
  impactLight: 'impactLight',
  impactMedium: 'impactMedium',
  impactHeavy: 'impactHeavy',
  rigid: 'rigid',
  soft: 'soft',
} as const;

export type VibrationMethod = keyof typeof VIBRATION_METHODS;

export function triggerVibration({ vibrationMethod }: { vibrationMethod?: VibrationMethod } = {}): void {
  knock(vibrationMethod ?? (isIos() ? VIBRATION_METHODS.impactLight : VIBRATION_METHODS.impactMedium));
}
