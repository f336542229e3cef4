import net from 'node:net';

export const API_PORT = 4001;
export const WEB_PORT = 8011;
/** The application's development server. */
export const APPLICATION_PORT = 8081;

/** Whether a program already listens on this port, at either address of localhost. */
export async function isPortTaken(port: number): Promise<boolean> {
  const answers = await Promise.all(
    ['127.0.0.1', '::1'].map(
      (host) =>
        new Promise<boolean>((resolve) => {
          const socket = net.connect({ port, host });
          const finish = (isTaken: boolean) => () => {
            socket.destroy();
            resolve(isTaken);
          };
          socket.once('connect', finish(true)).once('error', finish(false)).setTimeout(1000, finish(false));
        }),
    ),
  );
  return answers.includes(true);
}

/** Throws for the first port that is taken, and says what to do about it. */
export async function requireFreePorts(ports: Record<number, string>): Promise<void> {
  for (const [port, user] of Object.entries(ports)) {
    if (await isPortTaken(Number(port))) {
      throw new Error(
        `Port ${port}, which ${user} needs, is taken. Perhaps Orvane is already running in another window: end it there ` +
          `with Ctrl-C.\nOtherwise "lsof -i :${port}" names the program that holds the port. End it, then start again.`,
      );
    }
  }
}
