import { type ReactElement, useRef } from 'react';
import { WebView } from 'react-native-webview';

export interface WebPageProps {
  /** Where it starts. */
  url: string;
  /** What a screen reader calls it. */
  title: string;
  /** Gets the address of every page that opens in it, redirects included, and may get one twice. */
  onPageChange: (url: string) => void;
  /** Covers the place until the first page is there. */
  loading: ReactElement;
  /** Takes the place of a page that can't be loaded. */
  renderFailure: (tryAgain: () => void) => ReactElement;
}

/** A web page inside the application, filling its place. */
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
