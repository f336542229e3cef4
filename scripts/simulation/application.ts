import { constants, createContext, runInContext } from 'node:vm';

import type { Bundle } from './bundle';
import type { Clock } from './clock';
import { createExpo, EXPO_CLASSES } from './expo';
import { Keychain } from './keychain';
import { loadLayout } from './layout';
import { ABSENT, createModules, type Module, silent } from './modules';
import { Network } from './network';
import type { Phone } from './phones';
import { createFonts } from './text';
import { Views } from './views';
import { startWorklets } from './worklets';

interface Settings {
  phone: Phone;
  bundle: Bundle;
  /** What the application has stored on the phone. */
  storage: Map<string, string>;
  /** What the app has stored in the encrypted storage. */
  secrets?: Map<string, string>;
  /** The real addresses of the local backend, by the addresses that the bundle contains. */
  places: Record<string, string>;
  clock: Clock;
  /** In milliseconds: how long an answer takes, and a read from the encrypted storage. */
  delays?: { answer: number; secret: number };
}

/** Removes what Node has and a phone's JavaScript engine lacks, and sets the phone's time. */
const PHONE_ENGINE = `
  delete Array.prototype.toSorted;
  for (const name of ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter']) delete Intl[name];
  Date = class extends Date {
    constructor(...values) { values.length > 0 ? super(...values) : super(phoneDate()); }
    static now() { return phoneDate(); }
  };
`;

/** Metro's bundles define their modules with `__d`. Each module runs when it is first used, and this counts them. */
function countModules(engine: Module, counted: { modules: number }): void {
  type Run = (...values: unknown[]) => unknown;
  let define: Run;
  Object.defineProperty(engine, '__d', {
    get: () => define,
    set: (original: Run) => {
      define = (run, ...rest) =>
        original(
          (...values: unknown[]) => {
            counted.modules++;
            return (run as Run)(...values);
          },
          ...rest,
        );
    },
  });
}

/** Starts a phone's release bundle in a JavaScript engine of its own, with simulated native modules. */
export async function startApplication({
  phone,
  bundle,
  storage,
  secrets = new Map(),
  places,
  clock,
  delays = { answer: 0, secret: 0 },
}: Settings) {
  const fonts = await createFonts();
  const place = await loadLayout(phone, fonts);
  const layOut: typeof place = (...values) => clock.native(() => place(...values));
  const errors: string[] = [];
  const fail = (error: unknown) => void errors.push(String((error as Error)?.stack ?? error));

  const sandbox = createContext(constants.DONT_CONTEXTIFY);
  const engine = runInContext('globalThis', sandbox) as Module & Parameters<typeof startWorklets>[0];
  const callables: Record<string, () => Record<string, (...values: unknown[]) => void>> = {};

  const keychain = new Keychain(secrets, clock, delays.secret);
  const network = new Network(places, clock, delays.answer, (event, values) =>
    callables.RCTDeviceEventEmitter!().emit!(event, values),
  );
  const worklets = startWorklets(engine, clock, () => views, fail);
  const views = new Views(phone, layOut, clock.after, worklets.tell, (address) =>
    clock.hold(network.measurePicture(address)),
  );
  const modules = createModules(phone, views, storage, bundle.address);
  Object.assign(modules, network.modules, {
    ExceptionsManager: silent({
      reportException: ({ message, stack }: { message: string; stack: unknown }) =>
        fail(`${message}\n${JSON.stringify(stack).slice(0, 600)}`),
    }),
  });
  modules.WorkletsModule!.installTurboModule = () => {
    engine.__workletsModuleProxy = worklets.worklets as never;
    return true;
  };
  const find = (name: unknown) => (typeof name !== 'string' || ABSENT.test(name) ? null : modules[name]);

  const schedule = (_priority: number, task: (isLate: boolean) => unknown) => {
    const job = { isCancelled: false };
    const run = (step: typeof task) =>
      clock.after(() => {
        const rest = job.isCancelled ? undefined : step(false);
        if (typeof rest === 'function') run(rest as typeof task);
      });
    run(task);
    return job;
  };
  Object.assign(engine, {
    atob,
    btoa,
    console,
    queueMicrotask,
    TextEncoder,
    global: engine,
    performance: { now: clock.now },
    nativePerformanceNow: clock.now,
    setTimeout: clock.after,
    clearTimeout: clock.cancel,
    setInterval: clock.every,
    clearInterval: clock.cancel,
    setImmediate: (run: () => void) => clock.after(run),
    clearImmediate: clock.cancel,
    requestAnimationFrame: clock.nextFrame,
    cancelAnimationFrame: clock.cancel,
    requestIdleCallback: (run: (deadline: object) => void) =>
      clock.after(() => run({ timeRemaining: () => 10, didTimeout: false })),
    cancelIdleCallback: clock.cancel,
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, create: (typeof callables)[string]) =>
      (callables[name] = create),
    RN$registerExceptionListener: () => {},
    HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker: () => {} },
    __nativeComponentRegistry__hasComponent: () => true,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => [],
    __turboModuleProxy: find,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => find(name) ?? undefined }),
    nativeFabricUIManager: views.renderer,
    nativeRuntimeScheduler: {
      unstable_scheduleCallback: schedule,
      unstable_cancelCallback: (job: ReturnType<typeof schedule>) => (job.isCancelled = true),
      unstable_shouldYield: () => false,
      unstable_requestPaint: () => {},
      unstable_now: clock.now,
      unstable_getCurrentPriorityLevel: () => 3,
      unstable_ImmediatePriority: 1,
      unstable_UserBlockingPriority: 2,
      unstable_NormalPriority: 3,
      unstable_LowPriority: 4,
      unstable_IdlePriority: 5,
    },
    __reanimatedModuleProxy: silent(worklets.reanimated),
    phoneDate: clock.date,
  });
  runInContext(PHONE_ENGINE, sandbox);
  engine.expo = createExpo(runInContext(EXPO_CLASSES, sandbox), fonts, keychain) as never;
  const counted = { modules: 0 };
  countModules(engine, counted);

  await clock.run(() => {
    bundle.script.runInContext(sandbox);
    callables.AppRegistry!().runApplication!('main', { rootTag: 1, initialProps: {} });
  });
  return { phone, clock, fonts, layOut, views, network, keychain, counted, errors };
}

export type Application = Awaited<ReturnType<typeof startApplication>>;
