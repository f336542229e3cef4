/** Where a text breaks, its last word never stands alone on a line. */
export const keepTogether = (text: string): string => text.replace(/ (?=\S+$)/, '\u00A0');
