import { StyleSheet } from 'react-native';

import { RATINGS_FOOTER_HEIGHT } from '@/dashboard/menu/rating/RatingsFooterContent';
import { colors, shadows } from '@/ui/theme/theme';

/** The height of the ratings footer, which a meal has until it is served. */
export const FOOTER_HEIGHT = RATINGS_FOOTER_HEIGHT + 12;

/** The frame shared by a meal service's card and its placeholder, so that nothing jumps when the dishes arrive. */
export const cardStyles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    marginBottom: 10,
    marginHorizontal: 10,
    marginTop: 24,
    ...shadows.rest,
  },
  // Lies across the card's upper edge, on a background of its own.
  productType: {
    alignSelf: 'flex-start',
    backgroundColor: colors.background.b0,
    borderRadius: 20,
    left: 8,
    paddingHorizontal: 3,
    position: 'absolute',
    top: -18,
    zIndex: 1,
  },
  // Above the product type, because the subsidy's tooltip overlaps it. Taps beside the head's texts pass through.
  head: { paddingHorizontal: 14, paddingTop: 36, pointerEvents: 'box-none', zIndex: 2 },
  headRow: { alignItems: 'center', columnGap: 8, flexDirection: 'row', minHeight: 43 },
  menuRow: {
    alignItems: 'center',
    columnGap: 2,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    minHeight: 36,
    paddingHorizontal: 10,
    paddingVertical: 4,
    rowGap: 4,
  },
  footer: { height: FOOTER_HEIGHT, paddingHorizontal: 10 },
});

/** Height of a whole card without a banner: head, row of counts, list of dishes, and ratings footer. */
export const CARD_HEIGHT = 36 + 43 + 36 + 330 + FOOTER_HEIGHT;
