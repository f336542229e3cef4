import { CommonActions, getActionFromState, type LinkingOptions } from '@react-navigation/native';

import { LINK_HOSTS } from '@/core/config';
import { getStateFromPath, isSplashShown, takeRecentLink } from '@/core/navigation/deepLinks';
import { linkScreens } from '@/core/navigation/linkScreens';
import type { AppRoutes } from '@/core/navigation/navigation';
import { completePath, getLaunchAddress, onAddress } from '@/platform/links';
import { onMessageOpened, type PushData, takeLaunchMessage } from '@/platform/push';

const readAddress = (data: PushData | null) => (typeof data?.url === 'string' ? data.url : null);

/** Reports links opened by the system and links in tapped push messages. Returns the function that stops it. */
export function subscribe(listener: (address: string) => void): () => void {
  const stopAddresses = onAddress(listener);
  const stopMessages = onMessageOpened((data) => {
    const address = readAddress(data);
    if (address) listener(address);
  });
  return () => {
    stopAddresses();
    stopMessages();
  };
}

/** If a link's screen is already open in "Main", goes back to it. The library would open it a second time. */
const getActionFromLink: typeof getActionFromState = (state, options) => {
  const action = getActionFromState(state, options);
  if (action?.type !== 'NAVIGATE' || action.payload.name !== 'Main') return action;
  // Don't open the screen during the splash, because the first screen would soon replace it. It opens after the splash.
  const params = isSplashShown() ? undefined : { ...action.payload.params, pop: true };
  return CommonActions.navigate('Main', params, { pop: true });
};

/** How links of the web application open screens of this one. */
export const linking: LinkingOptions<AppRoutes> = {
  prefixes: LINK_HOSTS.flatMap((host) => [`https://${host}`, `http://${host}`]),
  config: { screens: linkScreens },
  getInitialURL: async () => {
    // Read first: the tapped message is also reported to the listener, which would clear it.
    const fromMessage = readAddress(takeLaunchMessage());
    return (await getLaunchAddress()) ?? fromMessage;
  },
  getActionFromState: getActionFromLink,
  getStateFromPath: (path, options) => getStateFromPath(completePath(path), options),
  // In a browser the back button works, but the address names no screen: reloading the page starts over.
  getPathFromState: () => '/',
  subscribe,
};

/** For a later start in the same process. It opens the link that has led back to the app, if any. */
export const returnLinking: typeof linking = {
  ...linking,
  getInitialURL: () => {
    const link = takeRecentLink();
    return link && `https://${LINK_HOSTS[0]}/${link.originalPath}`;
  },
};
