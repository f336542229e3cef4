import type { Keychain } from './keychain';
import type { Module } from './modules';
import type { Fonts } from './text';

const NOT_LINKED = /^Expo(AppMetrics|Go|Observe|Updates)$/;

// On a phone, native code tells the bundle which properties these views have.
const VIEW_PROPERTIES: Record<string, string[]> = {
  ExpoImage: ['source', 'contentFit', 'accessibilityLabel', 'accessible'],
  ExpoLinearGradient: ['colors', 'locations', 'startPoint', 'endPoint'],
};

/**
 * The classes of `globalThis.expo`. They are created inside the app's JavaScript engine, because the app extends them
 * there.
 */
export const EXPO_CLASSES = `(() => {
  class EventEmitter {
    addListener() { return { remove() {} }; }
    removeAllListeners() {}
  }
  class SharedObject extends EventEmitter { release() {} }
  class SharedRef extends SharedObject {}
  class NativeModule extends EventEmitter {}
  return { EventEmitter, SharedObject, SharedRef, NativeModule };
})()`;

export type ExpoClasses = Record<'NativeModule' | 'SharedObject', new () => Module>;

export function createExpo(classes: ExpoClasses, fonts: Fonts, keychain: Keychain): Module {
  const granted = async () => ({ granted: true, status: 'granted', canAskAgain: true });
  const own: Record<string, Module> = {
    ExpoSecureStore: {
      getValueWithKeyAsync: keychain.read,
      setValueWithKeyAsync: async (value: string, key: string) => void keychain.texts.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void keychain.texts.delete(key),
    },
    ExpoApplication: { nativeApplicationVersion: '1.0.0' },
    ExpoAsset: { downloadAsync: async (address: string) => address },
    ExpoFontLoader: {
      getLoadedFonts: () => [],
      loadAsync: async (name: string, file: string) => fonts.add(name, file),
    },
    ExpoNotificationPermissionsModule: { getPermissionsAsync: granted, requestPermissionsAsync: granted },
    ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'simulation' },
    ExponentConstants: { executionEnvironment: 'bare', manifest: '{}' },
  };
  const create = (name: string) =>
    new Proxy(Object.assign(new classes.NativeModule(), own[name]), {
      get: (module, member) => {
        if (member in module || typeof member === 'symbol' || member === 'then')
          return module[member as string];
        if (/^[A-Z_]+$/.test(member)) return undefined;
        if (/^[A-Z]/.test(member)) return (module[member] = class extends classes.SharedObject {});
        return (module[member] = member.endsWith('Async') ? async () => null : () => null);
      },
    });
  return {
    ...classes,
    modules: new Proxy({} as Module, {
      get: (modules, name: string) => (NOT_LINKED.test(name) ? undefined : (modules[name] ??= create(name))),
    }),
    getViewConfig: (name: string) => ({
      validAttributes: Object.fromEntries((VIEW_PROPERTIES[name] ?? []).map((property) => [property, true])),
      directEventTypes: {
        topLoad: { registrationName: 'onLoad' },
        topError: { registrationName: 'onError' },
      },
    }),
  };
}
