import { StyleSheet, View } from 'react-native';

import { WebPage } from '@/platform/webPage';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { EmptyState } from '@/ui/pages/EmptyState';
import { Banner } from '@/ui/surfaces/Banner';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';
import { type SsoWebViewOptions, useSSoWebViewState } from './useSSoWebViewState';

const HEIGHT = '85%';

/** Signs in through the page of the user's company or of another provider. `LoginProvider` opens and closes it. */
export function SsoWebView(options: SsoWebViewOptions) {
  const { handleNavigationStateChange, isVisible, onClose, progress, ssoRedirectUrl } =
    useSSoWebViewState(options);
  return (
    <BottomDrawer
      label="Single sign-on"
      avoidKeyboard
      height={HEIGHT}
      isVisible={isVisible && Boolean(ssoRedirectUrl)}
      onClose={onClose}
      style={styles.drawer}
    >
      <View style={styles.page}>
        {progress === 'failed' && (
          <Banner style={styles.banner} variant="error">
            <Text accessibilityRole="alert" style={styles.message}>
              There was an error logging in. Please try again.
            </Text>
          </Banner>
        )}
        <WebPage
          loading={<Cover />}
          onPageChange={handleNavigationStateChange}
          renderFailure={(tryAgain) => (
            <View style={styles.cover}>
              <EmptyState
                buttonLabel="Try Again"
                onButtonClick={tryAgain}
                sentence="This page could not be loaded"
              />
            </View>
          )}
          title="Single sign-on"
          url={ssoRedirectUrl ?? ''}
        />
        {progress === 'signingIn' && <Cover />}
      </View>
    </BottomDrawer>
  );
}

const Cover = () => (
  <View style={styles.cover}>
    <Loading />
  </View>
);

const styles = StyleSheet.create({
  drawer: { maxHeight: HEIGHT },
  page: { borderTopLeftRadius: 20, borderTopRightRadius: 20, flex: 1, overflow: 'hidden' },
  cover: { backgroundColor: colors.background.b0, inset: 0, position: 'absolute' },
  banner: { margin: 16 },
  message: { lineHeight: 20 },
});
