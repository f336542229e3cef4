import { createContext, runInContext } from 'node:vm';

import type { Bundle } from './bundle';
import { Clock } from './clock';
import { createExpo, EXPO_CLASSES } from './expo';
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
  /** Where the services really are, by the addresses that the bundle knows. */
  places: Record<string, string>;
  now: string;
}

/** The phones' script engine lacks some of what Node has. And the time is the phone's. */
const PHONE_ENGINE = `
  delete Array.prototype.toSorted;
  for (const name of ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter']) delete Intl[name];
  Date = class extends Date {
    constructor(...values) { values.length > 0 ? super(...values) : super(deskDate()); }
    static now() { return deskDate(); }
  };
`;

/** Starts a phone's release bundle in an engine of its own, on native modules that only pretend. */
export async function startApplication({ phone, bundle, storage, places, now }: Settings) {
  const fonts = await createFonts();
  const layOut = await loadLayout(phone, fonts);
  const clock = new Clock(now);
  const errors: string[] = [];
  const fail = (error: unknown) => void errors.push(String((error as Error)?.stack ?? error));

  const sandbox: Module = { atob, btoa, console, queueMicrotask, TextEncoder };
  createContext(sandbox);
  const engine = runInContext('globalThis', sandbox) as Module & Parameters<typeof startWorklets>[0];
  const callables: Record<string, () => Record<string, (...values: unknown[]) => void>> = {};

  const network = new Network(places, clock, (event, values) =>
    callables.RCTDeviceEventEmitter!().emit!(event, values),
  );
  const worklets = startWorklets(engine, clock, () => views, fail);
  const views = new Views(phone, layOut, clock.after, worklets.tell, (address) =>
    network.measurePicture(address),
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
    deskDate: clock.date,
  });
  runInContext(PHONE_ENGINE, sandbox);
  engine.expo = createExpo(runInContext(EXPO_CLASSES, sandbox), fonts) as never;

  bundle.script.runInContext(sandbox);
  callables.AppRegistry!().runApplication!('main', { rootTag: 1, initialProps: {} });
  return { phone, clock, fonts, layOut, views, network, errors };
}

export type Application = Awaited<ReturnType<typeof startApplication>>;
