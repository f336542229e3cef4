import { readFile } from 'node:fs/promises';
import sharp from 'sharp';

import type { Clock } from './clock';
import { type Module, silent } from './modules';

interface Request {
  method: string;
  url: string;
  headers: Record<string, string>;
  data?: { string?: string } | null;
}
type AndroidRequest = [method: string, url: string, id: number, headers: [string, string][], Request['data']];
type IosRequest = [Request, tellId: (id: number) => void];

/** React Native's network module. It sends requests to the local backend instead of the addresses in the bundle. */
export class Network {
  /** The length of the longest chain of requests that each waited for the answer before. */
  roundTrips = 0;
  private readonly answers = new Map<string, string>();
  private lastId = 0;

  constructor(
    private readonly places: Record<string, string>,
    private readonly clock: Clock,
    /** How long every answer takes. */
    private readonly latency: number,
    private readonly emit: (event: string, values: unknown[]) => void,
  ) {}

  readonly modules: Record<string, Module> = {
    Networking: silent({
      sendRequest: (...values: AndroidRequest | IosRequest) => {
        if (values.length === 2) {
          const [request, tellId] = values;
          tellId(++this.lastId);
          void this.clock.hold(this.send(this.lastId, request));
        } else {
          const [method, url, id, headers, data] = values;
          void this.clock.hold(this.send(id, { method, url, headers: Object.fromEntries(headers), data }));
        }
      },
    }),
    FileReaderModule: {
      readAsText: async ({ blobId }: { blobId: string }) => this.answers.get(blobId),
    },
  };

  private async send(id: number, { method, url, headers, data }: Request): Promise<void> {
    const arrival = this.clock.now() + this.latency;
    const roundTrips = this.roundTrips + 1;
    const tell = (event: string, ...values: unknown[]) =>
      this.clock.after(() => {
        this.roundTrips = Math.max(this.roundTrips, roundTrips);
        this.emit(event, [id, ...values]);
      }, arrival - this.clock.now());
    try {
      const body = data?.string || undefined;
      const response = await this.clock.native(() => fetch(this.locate(url), { method, headers, body }));
      const content = await response.text();
      const blobId = String(id);
      this.answers.set(blobId, content);
      tell('didReceiveNetworkResponse', response.status, Object.fromEntries(response.headers), url);
      tell('didReceiveNetworkData', { blobId, offset: 0, size: Buffer.byteLength(content), type: '' });
      tell('didCompleteNetworkResponse', null, false);
    } catch (error) {
      tell('didCompleteNetworkResponse', String(error), false);
    }
  }

  private locate(address: string): URL {
    const url = new URL(address);
    url.host = this.places[url.host] ?? url.host;
    return url;
  }

  /** The size of a picture that a view loads itself. */
  async measurePicture(address: string): Promise<{ width: number; height: number }> {
    const content = address.startsWith('file:')
      ? await readFile(new URL(address))
      : await (await fetch(this.locate(address))).arrayBuffer();
    return sharp(content).metadata();
  }
}
