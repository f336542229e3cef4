import type { LinkingOptions } from '@react-navigation/native';

import { LINK_HOSTS } from '../core/config';
import { getStateFromPath } from '../core/deepLinks';
import { linkScreens } from '../core/linkScreens';
import type { AppRoutes } from '../core/navigation';
import { completePath, getLaunchAddress, onAddress } from '../platform/links';
import { onMessageOpened, type PushData, takeLaunchMessage } from '../platform/push';

const readAddress = (data: PushData | null) => (typeof data?.url === 'string' ? data.url : null);

/** Each link that the system hands over, and the one of each push message that is tapped. Answers how to stop. */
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

/** How links of the web application open screens of this one. */
export const linking: LinkingOptions<AppRoutes> = {
  prefixes: LINK_HOSTS.flatMap((host) => [`https://${host}`, `http://${host}`]),
  config: { screens: linkScreens },
  getInitialURL: async () => {
    // Read at once: a tapped message is also announced, and would be gone after that.
    const fromMessage = readAddress(takeLaunchMessage());
    return (await getLaunchAddress()) ?? fromMessage;
  },
  getStateFromPath: (path, options) => getStateFromPath(completePath(path), options),
  // In a browser, going back works, but the address names no screen: loading the page again is a new start.
  getPathFromState: () => '/',
  subscribe,
};
