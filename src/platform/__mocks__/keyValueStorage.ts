const entries = new Map<string, string>();

/** For tests: the same contract, kept in memory. */
export const keyValueStorage = {
  get: async (key: string) => entries.get(key) ?? null,
  set: async (key: string, value: string) => void entries.set(key, value),
  remove: async (key: string) => void entries.delete(key),
  clear: async () => entries.clear(),
};
