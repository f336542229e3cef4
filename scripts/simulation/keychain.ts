import type { Clock } from './clock';

/** The phone's encrypted storage. It handles only one read at a time. */
export class Keychain {
  reads = 0;
  private freeAt = 0;

  constructor(
    readonly texts: Map<string, string>,
    private readonly clock: Clock,
    private readonly delay: number,
  ) {}

  read = (key: string): Promise<string | null> => {
    this.reads++;
    this.freeAt = Math.max(this.freeAt, this.clock.now()) + this.delay;
    return new Promise((resolve) =>
      this.clock.after(() => resolve(this.texts.get(key) ?? null), this.freeAt - this.clock.now()),
    );
  };
}
