/**
 * A failed Google sign-in shows nothing, whatever its cause: most often the person closed the window, and the form is
 * still there to try again or to sign in another way.
 */
export function googleSignInErrorHandler(_failure: unknown): void {}
