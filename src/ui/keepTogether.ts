/** Joins the last two words, so that the last one is never alone on a line. */
export const keepTogether = (text: string): string => text.replace(/ (?=\S+$)/, '\u00A0');
