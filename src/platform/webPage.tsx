import { type ReactElement, useState } from 'react';
import { WebView } from 'react-native-webview';

import { whenInSight } from './absence';

export interface WebPageProps {
  /** The first page's address. */
  url: string;
  /** Label for screen readers. */
  title: string;
  /** Called with the address of every opened page, redirects included, possibly twice. */
  onPageChange: (url: string) => void;
  /** Shown until the first page has loaded. */
  loading: ReactElement;
  /** Shown when a page can't be loaded. */
  renderFailure: (tryAgain: () => void) => ReactElement;
}

/** A web page inside the application. It fills its container. */
export function WebPage({ url, title, onPageChange, loading, renderFailure }: WebPageProps) {
  const [attempt, setAttempt] = useState(0);
  // A new view, because Android doesn't reload a page that was opened by sending a form.
  const startAgain = () => setAttempt((count) => count + 1);
  // If memory runs short while the user looks up a code in another app, the phone ends the page, which would stay
  // white. The new page waits for the user's return, or the phone would end that one, too.
  const replaceEndedPage = () => void whenInSight(startAgain);
  return (
    <WebView
      accessibilityLabel={title}
      javaScriptEnabled
      key={attempt}
      nestedScrollEnabled
      onContentProcessDidTerminate={replaceEndedPage}
      onNavigationStateChange={(page) => onPageChange(page.url)}
      onRenderProcessGone={replaceEndedPage}
      renderError={() => renderFailure(startAgain)}
      renderLoading={() => loading}
      source={{ uri: url }}
      startInLoadingState
    />
  );
}
