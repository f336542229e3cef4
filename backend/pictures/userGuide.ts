import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';

import { notFound, openRoute } from '../http/router';

/** Filled by `npm run guide`. Every file is a JPEG, also those without an ending. */
export const GUIDE_FOLDER = path.join(__dirname, 'guide');

export const guideRoute = openRoute(
  'GET /image/upload/:version/Dashboard/user_guide/mobile/V2/*',
  async ({ params: [, name] }) => {
    // The name is only compared with what the folder holds, so it can't lead out of it.
    const stored = await readdir(GUIDE_FOLDER, { recursive: true, withFileTypes: true });
    const file = stored.find(
      (entry) => entry.isFile() && `${path.basename(entry.parentPath)}/${entry.name}` === name,
    );
    if (!file) return notFound;
    return { status: 200, body: await readFile(path.join(file.parentPath, file.name)), type: 'image/jpeg' };
  },
);
