/** A token like those from Google's sign-in. Only the local backend can read it. */
export function googleToken(email: string): string {
  return `google.${Buffer.from(email).toString('base64url')}.local`;
}

export function googleAccount(token: string): string {
  return Buffer.from(token.split('.')[1] ?? '', 'base64url').toString('utf8');
}
