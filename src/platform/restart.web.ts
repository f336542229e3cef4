/** Starts the application afresh: nothing of the process's state survives. */
export async function restartApplication(): Promise<void> {
  window.location.reload();
}

/** The page's address doesn't name a link any more by then. */
export async function wasRestarted(): Promise<boolean> {
  return false;
}
