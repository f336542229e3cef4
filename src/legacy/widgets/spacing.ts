/** The space between a page's edge and its cards, and between a card's edge and its content. */
export const MARGIN = 16;
/** Between the cards of a page. */
export const CARD_GAP = 12;
