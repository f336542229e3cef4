import { selectUser } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';

/** The first letters of the first two words. `getNameInitials` takes the last word instead of the second. */
const getShortName = (name: string | null) =>
  (name ?? '')
    .trim()
    .split(' ', 2)
    .map((word) => Array.from(word)[0] ?? '')
    .join('')
    .toUpperCase();

export function useUserInfo() {
  const user = useV3Selector(selectUser);
  return { shortUserName: getShortName(user.name), user };
}
