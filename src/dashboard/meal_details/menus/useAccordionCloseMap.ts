import { useState } from 'react';

/** Which accordions the user has closed. All start open. */
export function useAccordionCloseMap<Key extends number | string>() {
  const [closeMap, setCloseMap] = useState<Partial<Record<Key, boolean>>>({});
  return {
    isExpanded: (key: Key) => !closeMap[key],
    toggle: (key: Key) => setCloseMap((last) => ({ ...last, [key]: !last[key] })),
  };
}
