/**
 * Anything but a list of rows with the `needed` fields fails the load, so that it neither breaks a view nor reads as
 * "nothing there".
 */
export function toList<Row>(answer: unknown, needed: readonly (keyof Row)[] = []): Row[] {
  if (!Array.isArray(answer)) throw new Error('The answer is not a list.');
  const rows = answer as Row[];
  if (rows.some((row) => row == null || needed.some((field) => row[field] == null)))
    throw new Error('The answer has an incomplete row.');
  return rows;
}
