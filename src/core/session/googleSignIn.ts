/** A failed Google sign-in shows no message: usually the user closed the window, and the form is still there. */
export function googleSignInErrorHandler(_failure: unknown): void {}
