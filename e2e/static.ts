/*
 * Serves a directory over HTTP on a free local port, for browsers under test. The path of a
 * request is turned into a file of the directory, or into index.html if there is none, and the
 * file is streamed with a type chosen by its extension. The caller owns the server and has to call
 * close, because a listening server keeps the process running.
 */
import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import path from 'node:path';

/**
 * Files with an extension that is not listed are sent as application/octet-stream.
 */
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

/** Serves a browser build. An address without a file returns the app, which opens the link. */
export async function serveBuild(build: string) {
  if (!existsSync(build)) throw new Error(`${build} is missing. "npm test -- e2e/orders" builds it first.`);

  const fileOf = (address: string) => {
    const file = path.join(build, path.normalize(decodeURIComponent(address)));
    // The address "/" leads to the directory itself, which is no file, so it gets index.html like
    // an unknown path.
    const isFile = file.startsWith(build + path.sep) && existsSync(file) && statSync(file).isFile();
    return isFile ? file : path.join(build, 'index.html');
  };
  const server = createServer((request, response) => {
    const file = fileOf(new URL(request.url ?? '/', 'http://localhost').pathname);
    response.writeHead(200, { 'Content-Type': TYPES[path.extname(file)] ?? 'application/octet-stream' });
    createReadStream(file).pipe(response);
  });
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as AddressInfo;
  return {
    address: `http://localhost:${port}`,
    close: () => {
      // Otherwise closing could wait for connections that a browser still holds open.
      server.closeAllConnections();
      server.close();
    },
  };
}
