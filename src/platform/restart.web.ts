/** Starts the application afresh: nothing of the process's state survives. */
export async function restartApplication(): Promise<void> {
  window.location.reload();
}
