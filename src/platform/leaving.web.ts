import type * as phone from './leaving';

/** A hidden tab, or a page that is being closed: not every browser hides it first. */
export const onLeave: typeof phone.onLeave = (listener) => {
  const onChange = () => {
    if (document.visibilityState === 'hidden') listener();
  };
  document.addEventListener('visibilitychange', onChange);
  window.addEventListener('pagehide', listener);
  return () => {
    document.removeEventListener('visibilitychange', onChange);
    window.removeEventListener('pagehide', listener);
  };
};
