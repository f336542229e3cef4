import { type Backend, startBackend } from '../../backend/backend';
import { listPictures } from './pictures';

let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ apiPort: 0, webPort: 0 });
});
afterAll(() => backend.close());

const ask = (name: string) =>
  fetch(
    `http://127.0.0.1:${backend.apiPort}/image/upload/v1726166890/Dashboard/user_guide/mobile/V2/${name}`,
  );

test('the local backend serves every picture that the guide offers', async () => {
  const pictures = listPictures();
  expect(pictures).toHaveLength(38);
  for (const { name } of pictures) {
    const answer = await ask(name);
    const start = Buffer.from(await answer.arrayBuffer()).toString('hex', 0, 2);
    expect([name, answer.status, start]).toEqual([name, 200, 'ffd8']);
  }
});

test.each(['pantrio/PT_Calendar_Order_Summary.jpg', 'pantrio', '..%2FuserGuide.ts'])(
  'it has no picture named %s',
  async (name) => expect((await ask(name)).status).toBe(404),
);
