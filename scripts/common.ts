import { existsSync } from 'node:fs';

import { PASSWORD, people } from '../backend/world/people';

/**
 * Reads `.env`, because these scripts need the settings before Expo reads them. The shell's own values take precedence.
 */
export function loadSettings(): void {
  if (existsSync('.env')) process.loadEnvFile('.env');
}

export function failWith(error: unknown): void {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}

/** Who can sign in, as a table for the terminal. */
function peopleTable(): string {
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

export const welcome = (news: string) => `
${news}

${peopleTable()}

Ctrl-C ends everything. How to play slow networks, refusals and other days: backend/README.md
`;
