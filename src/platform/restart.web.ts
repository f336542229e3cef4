/** Restarts the application by reloading the page. */
export async function restartApplication(): Promise<void> {
  window.location.reload();
}

/** By then the page's address doesn't contain a link any more. */
export async function wasRestarted(): Promise<boolean> {
  return false;
}
