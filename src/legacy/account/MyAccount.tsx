/*
 * Draws the account page: payment card, personal details and notification settings in one scroll
 * view, with the notices beside it. The first load hides the page behind a spinner, while later
 * reloads leave it mounted, so that unsaved input survives. The loads write to the legacy store,
 * from which the cards take their data; this code only starts them and reads whether one has
 * failed.
 */
import { type RouteProp, useIsFocused, useNavigationState, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';

import { inBackground } from '@/core/http/inBackground';
import type { LegacyRoutes } from '@/core/navigation/navigation';
import { AboveKeyboard } from '@/ui/pages/AboveKeyboard';
import { useReload } from '@/ui/pages/useReload';
import { Loading } from '@/ui/surfaces/Loading';
import { colors } from '@/ui/theme/legacyTheme';
import { loadPaymentMethod, setupMyAccountPage } from '../state/account/cardOperations';
import { selectMyAccountState } from '../state/account/myAccountSlice';
import { loadNotificationTypes } from '../state/account/notificationOperations';
import { isPantrioEnabled, selectProductContextData, selectUser } from '../state/app/user';
import { loadMissingAccount } from '../state/app/userOperations';
import { type LegacyDispatch, useLegacyDispatch, useLegacySelector } from '../state/store';
import { RefreshControlScrollView } from '../widgets/RefreshControlScrollView';
import { DeletePaymentDetailsNotifications } from './card/DeletePaymentDetailsNotifications';
import { PaymentDetailsCard } from './card/PaymentDetailsCard';
import { NotificationSettingView } from './notifications/NotificationSettingView';
import { AccountDetailsCard } from './profile/AccountDetailsCard';
import { PaymentMethodSavedNotification, UserInformationSaved } from './savedNotices';

/**
 * A rejected load is swallowed here so that the callers can go on. The failure still shows,
 * because the user's id in the store stays null.
 */
const loadAccountDetails = (dispatch: LegacyDispatch) =>
  dispatch(loadMissingAccount()).catch(() => undefined);

async function loadPage(dispatch: LegacyDispatch) {
  // Started before the first await, so it runs alongside the other two loads, which follow one
  // another.
  const details = loadAccountDetails(dispatch);
  await dispatch(setupMyAccountPage());
  await dispatch(loadNotificationTypes());
  await details;
}

/**
 * This screen can be open twice, if it was opened again from a meal. Only the upper one is drawn, because the payment
 * library allows only one card field.
 */
export function MyAccount() {
  const { key, name, params } = useRoute<RouteProp<LegacyRoutes, 'MyAccount'>>();
  // With two MyAccount routes on the stack, findLast finds the later one, so the earlier one draws
  // nothing. A route with another name above them changes nothing.
  const isUppermost = useNavigationState(
    ({ routes }) => routes.findLast((route) => route.name === name)?.key === key,
  );
  return isUppermost ? <AccountPage isForMeal={params?.mealId !== undefined} /> : null;
}

function AccountPage({ isForMeal }: { isForMeal: boolean }) {
  const dispatch = useLegacyDispatch();
  const hasPantrio = useLegacySelector((state) => isPantrioEnabled(selectProductContextData(state)));
  const [isLoading, setIsLoading] = useState(true);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const [isProfileNoticeOpen, setIsProfileNoticeOpen] = useState(false);
  const hasFailed = useLegacySelector((state) => {
    const { hasCardLoadFailed, hasNotificationLoadFailed } = selectMyAccountState(state);
    return hasCardLoadFailed || hasNotificationLoadFailed || selectUser(state).id === null;
  });
  // Without Pantrio the first entry is just false, which Promise.all takes as an already finished
  // value.
  const reload = () =>
    Promise.all([
      // In the background, so that the form keeps what the user has typed.
      hasPantrio && dispatch(inBackground(loadPaymentMethod())),
      dispatch(loadNotificationTypes()),
      loadAccountDetails(dispatch),
    ]);
  const refresh = () => {
    setIsRefreshing(true);
    void reload().then(() => setIsRefreshing(false));
  };
  // The hooks must stand above the early return below, because React needs the same hooks in the
  // same order at each render.
  useReload(useIsFocused(), reload, hasFailed);
  useEffect(() => {
    void loadPage(dispatch).then(() => setIsLoading(false));
  }, [dispatch]);

  // The cards aren't mounted before the first load has ended, so their fields don't start from a
  // half-filled store.
  if (isLoading) return <Loading />;
  return (
    <AboveKeyboard>
      <RefreshControlScrollView refreshPage={refresh}>
        {isRefreshing && <ActivityIndicator accessibilityLabel="Loading" color={colors.brand_base} />}
        {hasPantrio && <PaymentDetailsCard />}
        <AccountDetailsCard openModal={() => setIsProfileNoticeOpen(true)} />
        <NotificationSettingView />
      </RefreshControlScrollView>
      <PaymentMethodSavedNotification isForMeal={isForMeal} />
      <UserInformationSaved hideModal={() => setIsProfileNoticeOpen(false)} isVisible={isProfileNoticeOpen} />
      <DeletePaymentDetailsNotifications />
    </AboveKeyboard>
  );
}
