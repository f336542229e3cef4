/** An answer that was asked for before a save had ended may lack what was saved: then it is asked for again. */
export async function askUntilFresh<Answer>(
  ask: () => Promise<Answer>,
  getLastSave: () => unknown,
): Promise<Answer> {
  const lastSave = getLastSave();
  const answer = await ask();
  return getLastSave() === lastSave ? answer : askUntilFresh(ask, getLastSave);
}
