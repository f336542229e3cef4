import { PASSWORD, people } from '../backend/world/people';

/** Who can sign in, as a table for the terminal. */
export function peopleTable(): string {
  const rows = people.map(({ email, signIn, shows }) => [
    email,
    signIn === 'password' ? PASSWORD : signIn,
    shows,
  ]);
  const table = [['Address', 'Password', 'Shows'], ...rows];
  const widths = [0, 1].map((column) => Math.max(...table.map((row) => (row[column] ?? '').length)));
  return table
    .map((row) => `  ${row.map((cell, column) => cell.padEnd(widths[column] ?? 0)).join('  ')}`.trimEnd())
    .join('\n');
}
