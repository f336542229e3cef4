/**
 * Throws unless the answer is a list whose rows all have the `needed` fields. A wrong answer would otherwise break a
 * screen, or look like an empty list.
 */
export function toList<Row>(answer: unknown, needed: readonly (keyof Row)[] = []): Row[] {
  if (!Array.isArray(answer)) throw new Error('The answer is not a list.');
  const rows = answer as Row[];
  if (rows.some((row) => row == null || needed.some((field) => row[field] == null)))
    throw new Error('The answer has an incomplete row.');
  return rows;
}
