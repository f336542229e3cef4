/**
 * TypeScript resolves every import to the phone's file, so it wouldn't notice if the `.web` file beside it lacked an
 * export. This script writes a module that compares the exports of such files, and `tsconfig.phone.json` checks it.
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
