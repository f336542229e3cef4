import { cents_to_dollars_display } from '@/core/values/money';

export const centsToDollarsDisplay = (cents: number): string => cents_to_dollars_display(cents);
