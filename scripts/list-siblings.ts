/**
 * TypeScript resolves every import to the phone's file, so a `.web` sibling could lose an export unnoticed.
 * This writes a module that asks each sibling for its phone file's exports; `tsconfig.phone.json` checks it.
 */
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';

const SIBLING = /\.(android|ios|web)\.tsx?$/;
const project = path.join(__dirname, '..');

const checks = readdirSync(path.join(project, 'src'), { encoding: 'utf8', recursive: true })
  .filter((file) => SIBLING.test(file))
  .map((file) => `@/${file.replaceAll(path.sep, '/')}`)
  .map(
    (file) => `({}) as typeof import('${file}') satisfies typeof import('${file.replace(SIBLING, '')}');\n`,
  );

mkdirSync(path.join(project, 'dist'), { recursive: true });
writeFileSync(path.join(project, 'dist/siblings.ts'), checks.join(''));
