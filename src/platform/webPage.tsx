import { type ReactElement, useRef } from 'react';
import { WebView } from 'react-native-webview';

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
  const view = useRef<WebView>(null);
  return (
    <WebView
      accessibilityLabel={title}
      javaScriptEnabled
      nestedScrollEnabled
      onNavigationStateChange={(page) => onPageChange(page.url)}
      ref={view}
      renderError={() => renderFailure(() => view.current?.reload())}
      renderLoading={() => loading}
      source={{ uri: url }}
      startInLoadingState
    />
  );
}
