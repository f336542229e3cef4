/** Restarts the application by reloading the page. */
export async function restartApplication(): Promise<void> {
  window.location.reload();
}

/** A browser shows the old page until the new one has loaded. */
export const useIsRestarting = (): boolean => false;

/** By then the page's address doesn't contain a link any more. */
export async function wasRestarted(): Promise<boolean> {
  return false;
}
