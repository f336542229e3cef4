import { useEffect, useRef, useState } from 'react';

import { keepWebCookies } from './webCookies.web';
import type { WebPageProps } from './webPage';

// A browser hides the address of an embedded page of another origin, so the development pages send it in a message.
interface PageReport {
  source: 'orvane-web-view';
  url: string;
  cookies?: Record<string, string>;
}

const isReport = (data: unknown): data is PageReport =>
  typeof data === 'object' &&
  data !== null &&
  'source' in data &&
  data.source === 'orvane-web-view' &&
  'url' in data &&
  typeof data.url === 'string';

/** Pages may only report addresses of their own origin. */
const isAbout = (origin: string, url: string) => URL.canParse(url) && new URL(url).origin === origin;

export function WebPage({ url, title, onPageChange, loading }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [isLoaded, setIsLoaded] = useState(false);
  useEffect(() => {
    const onMessage = ({ data, origin, source }: MessageEvent<unknown>) => {
      if (source !== frame.current?.contentWindow || !isReport(data) || !isAbout(origin, data.url)) return;
      if (data.cookies) {
        const cookies = Object.entries(data.cookies).map(([name, value]) => [name, { value }]);
        keepWebCookies(data.url, Object.fromEntries(cookies));
      }
      onPageChange(data.url);
    };
    window.addEventListener('message', onMessage);
    return () => window.removeEventListener('message', onMessage);
  }, [onPageChange]);
  return (
    <>
      <iframe
        onLoad={() => setIsLoaded(true)}
        ref={frame}
        src={url}
        style={{ border: 0, display: isLoaded ? 'block' : 'none', flex: 1, width: '100%' }}
        title={title}
      />
      {!isLoaded && loading}
    </>
  );
}
