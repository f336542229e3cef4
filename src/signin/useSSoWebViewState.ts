import { useEffect, useRef, useState } from 'react';

import { getUserEnabledDashboardForMobile } from '@/core/http/dashboardCheck';
import type { AuthContextValue } from '@/core/session/auth';
import {
  clearLocalStorage,
  getNavigatedFromDeepLink,
  setCookiesInLocalStorage,
  setNavigatedFromDeepLink,
} from '@/core/session/storage';
import { clearWebCookies, readWebCookies } from '@/platform/webCookies';
import { useLoginFormContext } from './LoginProvider';
import { generateCookiesFromObject, isOwnPage } from './sessionCookies';

export interface SsoWebViewOptions extends Pick<AuthContextValue, 'signIn' | 'setIsUserOnDashboard3'> {
  /** Completes a registration. The signed-in screens don't wait for it. */
  handleAfterLogin?: () => Promise<void>;
}

/** The state from when the drawer opens until it closes. */
interface Visit {
  /** Closed or already signed in: later pages are ignored. */
  isOver: boolean;
  /** Pages are handled one after the other. */
  lastLook: Promise<void>;
}

type Progress = 'waiting' | 'signingIn' | 'failed';

async function readSession(url: string) {
  const cookies = await readWebCookies(url);
  // An earlier page may have set only some of the cookies.
  return 'sso_session' in cookies ? generateCookiesFromObject(cookies) : null;
}

/** Follows the pages of a single sign-on until one of the operator's own provides a session, and signs in with it. */
export function useSSoWebViewState({ handleAfterLogin, setIsUserOnDashboard3, signIn }: SsoWebViewOptions) {
  const { SET_SHOW_WEBVIEW, dispatch, state } = useLoginFormContext();
  const isVisible = state.showWebView;
  const [progress, setProgress] = useState<Progress>('waiting');
  const visit = useRef<Visit | null>(null);

  useEffect(() => {
    if (!isVisible) {
      // Each visit starts without the cookies of the last one, which would sign its user in again without asking.
      clearWebCookies().catch(() => undefined);
      return undefined;
    }
    const current: Visit = { isOver: false, lastLook: Promise.resolve() };
    visit.current = current;
    return () => {
      current.isOver = true;
      visit.current = null;
      setProgress('waiting');
    };
  }, [isVisible]);

  const onClose = () => dispatch({ type: SET_SHOW_WEBVIEW, payload: false });

  const lookAt = async (url: string, current: Visit) => {
    // Results of a closed visit must not affect the next one.
    const show = (step: Progress) => {
      if (current === visit.current) setProgress(step);
    };
    if (current.isOver || !isOwnPage(url)) return;
    const cookies = await readSession(url).catch(() => null);
    if (!cookies) return;
    show('signingIn');
    try {
      const isOnDashboard3 = await getUserEnabledDashboardForMobile({ cookies }).catch((failure: unknown) => {
        // The account exists already: it must not seem to have failed.
        if (handleAfterLogin) return false;
        throw failure;
      });
      if (current.isOver) return;
      current.isOver = true;
      // Keep a link that the user has followed. It opens after the sign-in.
      const link = await getNavigatedFromDeepLink();
      await clearLocalStorage();
      if (link) await setNavigatedFromDeepLink(link);
      await setCookiesInLocalStorage(cookies);
      onClose();
      handleAfterLogin?.().catch(() => undefined);
      if (isOnDashboard3) await setIsUserOnDashboard3();
      await signIn();
    } catch {
      show('failed');
    }
  };

  const handleNavigationStateChange = (url: string) => {
    const current = visit.current;
    if (current) current.lastLook = current.lastLook.then(() => lookAt(url, current));
  };

  return {
    handleNavigationStateChange,
    isVisible,
    onClose,
    progress,
    ssoRedirectUrl: state.loginMethodObject.ssoRedirectUrl,
  };
}
