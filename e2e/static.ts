import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import path from 'node:path';

/** Serves the browser build. An address that is no file opens the application, which knows what the link means. */

const BUILD = path.join(__dirname, '../dist/web');
const PORT = 4173;

const TYPES: Partial<Record<string, string>> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.webp': 'image/webp',
};

function fileOf(address: string): string {
  const file = path.join(BUILD, path.normalize(decodeURIComponent(address)));
  const isFile = file.startsWith(BUILD + path.sep) && existsSync(file) && statSync(file).isFile();
  return isFile ? file : path.join(BUILD, 'index.html');
}

if (!existsSync(BUILD)) throw new Error('There is no browser build yet: npm run build:web');

createServer((request, response) => {
  const file = fileOf(new URL(request.url ?? '/', 'http://localhost').pathname);
  response.writeHead(200, { 'Content-Type': TYPES[path.extname(file)] ?? 'application/octet-stream' });
  createReadStream(file).pipe(response);
}).listen(PORT);
