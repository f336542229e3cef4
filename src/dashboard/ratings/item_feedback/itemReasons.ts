import { MENU_ITEM_RATING_NEGATIVE_TAG_OPTIONS } from '@/dashboard/data/feedback/ratingsConstants';
import { ALL_TEXT } from '@/dashboard/state/constants/menuConstants';

export interface ReasonChip {
  id: number | typeof ALL_TEXT;
  name: string;
}

const ALL_REASONS: number[] = MENU_ITEM_RATING_NEGATIVE_TAG_OPTIONS.map(({ id }) => id);

export const REASON_CHIPS: ReasonChip[] = [
  { id: ALL_TEXT, name: 'Both' } as const,
  ...MENU_ITEM_RATING_NEGATIVE_TAG_OPTIONS,
].reverse();

/** A chip replaces the reasons chosen before. */
export const getReasonsOfChip = ({ id }: Pick<ReasonChip, 'id'>) => (id === ALL_TEXT ? ALL_REASONS : [id]);

export const isChipSelected = ({ id }: ReasonChip, reasons: number[]) =>
  reasons.length === ALL_REASONS.length ? id === ALL_TEXT : id !== ALL_TEXT && reasons.includes(id);
