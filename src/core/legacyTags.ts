/** Tags that say what a dish is. */
export const ENTREE_TAG_ID = 15;
export const SIDE_TAG_ID = 22;
export const SALAD_TAG_ID = 31;
export const ALLERGEN_FREE_BOX_TAG_ID = 577;

/** Categories of tags, by which preferences are asked for. */
export const CATERING_PROTEIN_TAG_ID = 4;
export const CATERING_CUISINE_TAG_ID = 6;
export const CATERING_TASTE_TAG_ID = 7;
export const CATERING_DIETARY_TAG_ID = 12;
export const CATERING_ALLERGEN_TAG_ID = 13;
export const CATERING_STARCH_TAG_ID = 25;
