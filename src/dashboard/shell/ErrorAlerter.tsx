import { type ReactNode, use, useMemo } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';

import { ErrorToast } from '@/dashboard/common/ErrorToast';
import { removeAllAppErrors, removeAppError, selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { ERROR_MESSAGE } from '@/dashboard/state/constants/menuConstants';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { restartApplication } from '@/platform/restart';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OverlayNoticeContext, useIsPageCovered } from '@/ui/overlays/overlayNotice';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { isIos } from '@/ui/theme/sizing';
import { fontSizes, textStyles } from '@/ui/theme/theme';

export function useErrorAlerter() {
  const dispatch = useV3Dispatch();
  return useMemo(
    () => ({
      handleRemoveError: (index: number) => {
        dispatch(removeAppError(index));
      },
      onRefresh: () => {
        dispatch(removeAllAppErrors());
        void restartApplication();
      },
    }),
    [dispatch],
  );
}

const selectBlocker = (state: V3State) => selectAppErrors(state).find(({ isBlocker }) => isBlocker);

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

/** Shows errors from the whole dashboard. The oldest blocking error hides all others until a restart. */
export function ErrorAlerter() {
  const blocker = useV3Selector(selectBlocker);
  const { onRefresh } = useErrorAlerter();
  return (
    <>
      <ErrorToastsOnPage />
      <ErrorModal
        errorMessage={blocker?.showDefaultMessage ? ERROR_MESSAGE : blocker?.message}
        isVisible={blocker !== undefined}
        onRefresh={onRefresh}
        transparent={false}
      />
    </>
  );
}

interface ErrorModalProps {
  errorMessage?: string;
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
