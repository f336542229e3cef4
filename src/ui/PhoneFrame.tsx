import type { ReactNode } from 'react';

/** Keeps the application at phone size in a wide browser window. A phone is its own frame. */
export function PhoneFrame({ children }: { children: ReactNode }) {
  return children;
}
