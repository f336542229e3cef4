import net from 'node:net';

/** Whether a program already listens there, on either form of localhost. */
async function isPortTaken(port: number): Promise<boolean> {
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

/** Names the first taken port and what to do about it; nothing when all are free. */
export async function takenPortMessage(ports: Record<number, string>): Promise<string | undefined> {
  for (const [port, user] of Object.entries(ports)) {
    if (await isPortTaken(Number(port))) {
      return (
        `Port ${port}, which ${user} needs, is taken. Perhaps Orvane is already running in another window: end it there ` +
        `with Ctrl-C.\nOtherwise "lsof -i :${port}" names the program that holds the port. End it, then start again.`
      );
    }
  }
  return undefined;
}
