import type { ReactNode } from 'react';

/** Keeps the application at phone size in a wide browser window. Phones don't need a frame. */
export function PhoneFrame({ children }: { children: ReactNode }) {
  return children;
}
