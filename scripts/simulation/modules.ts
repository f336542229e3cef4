import type { Phone } from './phones';
import type { Views } from './views';

export type Module = Record<string, unknown>;

/** A module that does nothing. For those whose effects the simulation can't show. */
export const silent = (known: Module = {}): Module =>
  new Proxy(known, {
    get: (module, name) => {
      if (name in module) return module[name as string];
      // With a `then`, the module would be taken for a promise.
      if (typeof name === 'symbol' || name === 'then') return undefined;
      return (module[name] = /^(is|has)|Sync$/.test(name) ? () => false : () => Promise.resolve(null));
    },
  });

type Tell = (error: null, result?: unknown) => void;

const keep = (storage: Map<string, string>): Module => ({
  multiGet: (keys: string[], tell: Tell) =>
    tell(
      null,
      keys.map((key) => [key, storage.get(key) ?? null]),
    ),
  multiSet: (entries: [string, string][], tell: Tell) => {
    for (const [key, value] of entries) storage.set(key, value);
    tell(null);
  },
  multiRemove: (keys: string[], tell: Tell) => {
    for (const key of keys) storage.delete(key);
    tell(null);
  },
  clear: (tell: Tell) => {
    storage.clear();
    tell(null);
  },
});

/** React Native's own modules and those of libraries, as far as the app needs their answers. */
export function createModules(
  { os, width, height, scale, insets }: Phone,
  views: Views,
  storage: Map<string, string>,
  bundle: string,
): Record<string, Module> {
  const units = { width, height, scale, fontScale: 1 };
  const pixels = { ...units, width: width * scale, height: height * scale, densityDpi: scale * 160 };
  const constants: Record<string, Module> = {
    PlatformConstants: {
      reactNativeVersion: { major: 0, minor: 86, patch: 3 },
      ...(os === 'android' ? { Version: 35 } : { osVersion: '18.0', interfaceIdiom: 'phone' }),
    },
    DeviceInfo: {
      Dimensions:
        os === 'android'
          ? { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels }
          : { window: units, screen: units },
    },
    SourceCode: { scriptURL: bundle },
    StatusBarManager: { HEIGHT: insets.top },
    AppState: { initialAppState: 'active' },
  };
  const installs = { installTurboModule: () => true, install: () => true };
  const animations = silent({
    // Animations of React Native itself jump to their end at once.
    startAnimatingNode: (_id: number, _value: number, { toValue }: Module, end: (result: object) => void) =>
      queueMicrotask(() => end({ finished: true, value: toValue })),
  });
  const own: Record<string, Module> = {
    // Without an answer React Native takes its defaults.
    NativeReactNativeFeatureFlagsCxx: {},
    NativeMicrotasksCxx: { queueMicrotask },
    NativeDOMCxx: silent({ ...views.renderer }),
    NativeAnimatedModule: animations,
    NativeAnimatedTurboModule: animations,
    RNC_AsyncSQLiteDBStorage: keep(storage),
    WorkletsModule: silent({ ...installs }),
    ReanimatedModule: silent({ ...installs }),
    RNGestureHandlerModule: silent({ ...installs, installUIRuntimeBindings: () => true }),
  };
  return new Proxy(own, {
    get: (modules, name: string) => (modules[name] ??= silent({ getConstants: () => constants[name] ?? {} })),
  });
}

/** Modules that a release build doesn't contain. */
export const ABSENT =
  /^(Expo|EX)|^(DevSettings|LogBox|PlatformLocalStorage|RNCWebView|NativeRNFBTurbo\w*|Native(Performance|PerformanceObserver|IntersectionObserver|MutationObserver|ViewTransition)Cxx)$/;
