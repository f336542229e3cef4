import { type ReactNode, use } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';

import { catchUp } from '@/core/http/catchUp';
import { ErrorToast } from '@/dashboard/common/ErrorToast';
import { removeAllAppErrors, removeAppError, selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { fetchBillingPaymentMethod } from '@/dashboard/state/billing/billingSlice';
import { ERROR_MESSAGE } from '@/dashboard/state/constants/menuConstants';
import { selectIsImpersonating } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { restartApplication } from '@/platform/restart';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { useChangeUnderFinger } from '@/ui/doubleTaps';
import { OverlayNoticeContext, useIsPageCovered } from '@/ui/overlays/overlayNotice';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { isIos } from '@/ui/theme/sizing';
import { fontSizes, textStyles } from '@/ui/theme/theme';

/**
 * Refused orders come first. The error of a screen that couldn't load leads to a restart, after which nothing would
 * report them.
 */
function selectBlocker(state: V3State) {
  const blockers = selectAppErrors(state).filter(({ isBlocker }) => isBlocker);
  return blockers.find(({ showDefaultMessage }) => !showDefaultMessage) ?? blockers[0];
}

function closeBlocker(dispatch: V3Dispatch, getState: () => V3State): void {
  const blocker = selectBlocker(getState());
  dispatch(removeAppError(selectAppErrors(getState()).findIndex((error) => error === blocker)));
}

/**
 * Restarts the application only if a screen couldn't load. After a refused order the screens just load again: a restart
 * opens today, and the user may be ordering for another day.
 */
function refresh(dispatch: V3Dispatch, getState: () => V3State): void {
  const blocker = selectBlocker(getState());
  if (!blocker) return;
  if (blocker.showDefaultMessage) {
    dispatch(removeAllAppErrors());
    void restartApplication();
    return;
  }
  dispatch(closeBlocker);
  catchUp('an order was refused');
  void dispatch(fetchBillingPaymentMethod());
}

export function useErrorAlerter() {
  const dispatch = useV3Dispatch();
  return {
    handleRemoveError: (index: number) => {
      dispatch(removeAppError(index));
    },
    onClose: () => dispatch(closeBlocker),
    onRefresh: () => dispatch(refresh),
  };
}

/** The errors that don't block. They lie on each other, so only the newest is drawn. */
function ErrorToasts({ place }: { place: ViewStyle }) {
  const errors = useV3Selector(selectAppErrors);
  const { handleRemoveError } = useErrorAlerter();
  if (errors.length === 0 || errors.some(({ isBlocker }) => isBlocker)) return null;
  const top = errors.length - 1;
  // A new key, so that screen readers announce each error.
  return (
    <ErrorToast
      containerStyle={[styles.toast, place]}
      errorMessage={errors[top]?.notice}
      key={top}
      onClick={() => handleRemoveError(top)}
    />
  );
}

const ErrorToastsOnPage = () => (useIsPageCovered() ? null : <ErrorToasts place={styles.onPage} />);

/** Lets the drawers and dialogs inside it show the toasts, which they would cover. */
export function ErrorToastsAboveOverlays({ children }: { children: ReactNode }) {
  const notice = use(OverlayNoticeContext);
  return (
    <OverlayNoticeContext value={notice || <ErrorToasts place={styles.onOverlay} />}>
      {children}
    </OverlayNoticeContext>
  );
}

/** Shows errors from the whole dashboard. One that blocks hides all others until "Refresh". */
export function ErrorAlerter() {
  const blocker = useV3Selector(selectBlocker);
  const isImpersonating = useV3Selector(selectIsImpersonating);
  const { onClose, onRefresh } = useErrorAlerter();
  // The next error has its button in the same place.
  useChangeUnderFinger(blocker);
  return (
    <>
      <ErrorToastsOnPage />
      <ErrorModal
        errorMessage={blocker?.showDefaultMessage ? ERROR_MESSAGE : blocker?.message}
        // For staff who impersonate somebody, a restart would lead back to this error. They can close it, because
        // "Account" has the way out.
        hideCloseButton={!isImpersonating || !blocker?.showDefaultMessage}
        isVisible={blocker !== undefined}
        onClose={onClose}
        onRefresh={onRefresh}
        transparent={false}
      />
    </>
  );
}

interface ErrorModalProps {
  errorMessage?: string;
  onClose?: () => void;
  onRefresh: () => void;
  isVisible?: boolean;
  hideCloseButton?: boolean;
  transparent?: boolean;
}

export function ErrorModal({ errorMessage, onRefresh, hideCloseButton = true, ...modal }: ErrorModalProps) {
  return (
    <OvModal label="Error" hideCloseButton={hideCloseButton} {...modal}>
      <Text accessibilityRole="alert" style={styles.message}>
        {errorMessage || 'Something went wrong'}
      </Text>
      <OvButton
        height={48}
        label="Refresh"
        onClick={onRefresh}
        style={styles.button}
        variant={BUTTON_TYPES.primary}
      />
    </OvModal>
  );
}

const styles = StyleSheet.create({
  toast: { alignSelf: 'center', width: '80%' },
  onPage: { bottom: isIos() ? 100 : 70, position: 'absolute' },
  onOverlay: { top: 0 },
  message: {
    ...textStyles.label,
    fontSize: fontSizes.large,
    lineHeight: 25,
    marginTop: 20,
    textAlign: 'center',
  },
  button: { alignSelf: 'stretch', marginTop: 24 },
});
