import path from 'node:path';

import { MORNING, openServices } from '../../e2e/stage';
import { type Application, startApplication } from '../simulation/application';
import { buildBundle } from '../simulation/bundle';
import { Clock } from '../simulation/clock';
import { PHONES } from '../simulation/phones';
import { User } from '../simulation/user';
import type { Identity, View } from '../simulation/views';
import { type Figures, PERSON, type Report, summarize } from './figures';

const RUNS = 15;
/** In milliseconds, as on a phone with a weak signal and with Android's encrypted storage. */
const DELAYS = { answer: 200, secret: 10 };

function findOrderButtons({ views }: Application): Identity[] {
  const find = ({ children, identity, props }: View): Identity[] => [
    ...(String(props.accessibilityLabel).startsWith('Order ') ? [identity] : []),
    ...children.flatMap(find),
  ];
  return find(views.root);
}

/** Waits until there is a dish to order that isn't among `others`. */
async function waitForDish(application: Application, others: Identity[] = []): Promise<void> {
  const { clock, errors } = application;
  const end = clock.now() + 30_000;
  while (findOrderButtons(application).every((button) => others.includes(button))) {
    await clock.pass(1);
    if (clock.now() > end) throw new Error(`No dish to order came. ${errors.join('\n')}`);
  }
}

/** The time, and the counts that are the same on all machines. */
const read = ({ clock, counted, keychain, network, views }: Application): Figures => ({
  'time (ms)': clock.now(),
  'round trips in a row': network.roundTrips,
  'modules run': counted.modules,
  'native views made': views.count,
  'reads of the encrypted storage': keychain.reads,
});

const subtract = (after: Figures, before: Figures): Figures =>
  Object.fromEntries(Object.entries(after).map(([name, value]) => [name, value - before[name]!]));

const label = (subject: string, figures: Figures): Figures =>
  Object.fromEntries(Object.entries(figures).map(([name, value]) => [`${subject}: ${name}`, value]));

/** One start, and a tap on the next day. */
async function measureVisit(application: Application): Promise<Figures> {
  await waitForDish(application);
  const start = read(application);
  const user = new User(application);
  // Wait until the app has loaded its animation library, which it does once the calendar is there.
  await application.clock.pass(3_000);
  const dishes = findOrderButtons(application);
  const lift = await user.press(await user.see(/^WED/));
  const before = read(application);
  await lift();
  await waitForDish(application, dishes);
  return {
    ...label('First dish on a phone', start),
    ...label('Change of day on a phone', subtract(read(application), before)),
  };
}

/**
 * Measures what a user waits for on a phone: the work of the release bundle, the answers and the encrypted storage.
 * Native code takes no time here.
 */
export async function measurePhone(checkout: string, build: string, report: Report): Promise<void> {
  const phone = PHONES[0]!;
  const bundle = buildBundle(checkout, phone.os, path.join(build, phone.os));
  const { close, places, turn } = await openServices();
  // Keeps today's rating reminder closed.
  const storage = new Map([['quickRateModalLastSeen', JSON.stringify(MORNING.slice(0, 10))]]);
  const secrets = new Map<string, string>();
  const start = async () => {
    // Otherwise each start would spend time on freeing the memory of the one before.
    globalThis.gc?.();
    await turn('reset', { now: MORNING });
    const clock = new Clock(MORNING, 1);
    return startApplication({ phone, bundle, storage, secrets, places, clock, delays: DELAYS });
  };
  try {
    const firstVisit = await start();
    const visitor = new User(firstVisit);
    await visitor.signIn(PERSON);
    await visitor.see(/^Order /);
    // After ten seconds the app stores the requests of this start, which makes the next ones faster.
    await firstVisit.clock.pass(10_000);
    const runs: Figures[] = [];
    for (let run = 0; run < RUNS; run++) runs.push(await measureVisit(await start()));
    report(summarize(runs));
  } finally {
    await close();
  }
}
