import { sendWaitingRequests } from '@/core/http/waitingRequests';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { hasUnfinishedSaves, putOffSave, saveAtOnce, scheduleSave, sendWaitingSaves } from './waitingSaves';

jest.useFakeTimers();
const pass = (time: number) => jest.advanceTimersByTimeAsync(time);

function setUp() {
  const { dispatch } = makeStore({ user: makeUser() });
  const sent: string[] = [];
  const save = (name: string, answer?: Promise<unknown>) => async () => {
    sent.push(name);
    await answer;
  };
  const schedule = (key: string, name: string, answer?: Promise<unknown>) =>
    dispatch(scheduleSave(key, 1000, save(name, answer)));
  return { dispatch, save, schedule, sent };
}

test('sends only the last save of each key, a quiet time after it was scheduled', async () => {
  const { schedule, sent } = setUp();
  schedule('soup', 'first');
  schedule('salad', 'other');
  await pass(600);
  schedule('soup', 'second');
  await pass(999);
  expect(sent).toEqual(['other']);
  await pass(1);
  expect(sent).toEqual(['other', 'second']);
});

test('holds a save that was put off until it is scheduled again', async () => {
  const { schedule, sent } = setUp();
  schedule('soup', 'reason');
  putOffSave('soup');
  await pass(5000);
  expect(sent).toEqual([]);
  schedule('soup', 'reason');
  await pass(1000);
  expect(sent).toEqual(['reason']);
});

test('an immediate save replaces the waiting one, and a later one waits for its answer', async () => {
  const { dispatch, save, schedule, sent } = setUp();
  const thumb = heldAnswer();
  schedule('soup', 'reason');
  void dispatch(saveAtOnce('soup', save('thumb', thumb.answer)));
  await pass(1000);
  schedule('soup', 'comment');
  await pass(3000);
  expect(sent).toEqual(['thumb']);
  thumb.send({});
  await pass(0);
  expect(sent).toEqual(['thumb', 'comment']);
});

test('sends everything at once, and ends with the last answer', async () => {
  const { schedule, sent } = setUp();
  const comment = heldAnswer();
  const ended = jest.fn();
  schedule('salad', 'reason');
  putOffSave('salad');
  schedule('soup', 'comment', comment.answer);

  void sendWaitingSaves().then(ended);
  expect(sent).toEqual(['reason', 'comment']);
  await pass(5000);
  expect(ended).not.toHaveBeenCalled();
  comment.send({});
  await pass(0);
  expect([ended.mock.calls.length, hasUnfinishedSaves(), sent.length]).toEqual([1, false, 2]);
});

test('sends what waits, also what was put off, when the application leaves the foreground', () => {
  const { schedule, sent } = setUp();
  schedule('salad', 'reason');
  schedule('soup', 'comment');
  putOffSave('soup');
  void sendWaitingRequests();
  expect(sent).toEqual(['reason', 'comment']);
});
