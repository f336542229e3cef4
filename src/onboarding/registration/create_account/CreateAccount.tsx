import { useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { CreateAccountParams } from '@/core/navigation/navigation';
import { LoginProvider } from '@/signin/LoginProvider';
import { PageLogo, SignedOutPage } from '@/signin/SignedOutPage';
import { SsoWebView } from '@/signin/SsoWebView';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { Overlay } from '@/ui/overlays/Overlay';
import { textStyles } from '@/ui/theme/theme';
import { SurveyStepHeading } from '../../survey/step/SurveyStepHeading';
import { surveySteps } from '../../survey/step/surveySteps';
import { SurveyStepsCounter } from '../../survey/step/SurveyStepsCounter';
import { AccountForm } from './AccountForm';
import { RegisterErrorView } from './RegisterErrorView';
import { useCreateAccountState } from './useCreateAccountState';

interface CreateAccountProps {
  navigation: { goBack: () => void };
  route: { params?: CreateAccountParams };
}

/** The last screen of every registration, and the first step of the profile builder. */
export const CreateAccount = ({ navigation, route: { params = {} } }: CreateAccountProps) => (
  // Another invitation begins with an empty form.
  <LoginProvider key={params.email}>
    <CreateAccountContent goBack={() => navigation.goBack()} params={params} />
  </LoginProvider>
);

const [STEP] = surveySteps;
const KEYBOARD_MS = 100;

function CreateAccountContent({ goBack, params }: { goBack: () => void; params: CreateAccountParams }) {
  const state = useCreateAccountState(params);
  const { failure, handleSave, hideModal, isSaveDisabled, isSaving, navigateToLogin } = state;
  const { bottom } = useSafeAreaInsets();
  const scrollRef = useRef<ScrollView>(null);
  const showEndOfForm = () => void setTimeout(() => scrollRef.current?.scrollToEnd(), KEYBOARD_MS);
  return (
    <>
      <SignedOutPage isPlain scrollRef={scrollRef}>
        <PageLogo />
        <View style={styles.step}>
          <SurveyStepsCounter activeStepIndex={STEP.index} />
          <SurveyStepHeading heading={STEP.title} />
        </View>
        <AccountForm {...state} onPasswordFocus={showEndOfForm} />
        <View style={[styles.actions, { paddingBottom: bottom }]}>
          <OvButton
            disabled={isSaveDisabled}
            height={48}
            label="Next"
            onClick={handleSave}
            variant={BUTTON_TYPES.primary}
          />
          <OvButton height={48} label="Back" labelStyle={textStyles.heading} onClick={goBack} />
        </View>
      </SignedOutPage>
      <LoadingOverlay isVisible={isSaving} label="Creating your account" />
      <Overlay
        isVisible={failure !== null}
        label="Create account"
        onPressOutside={hideModal}
        onRequestClose={hideModal}
        style={styles.dialog}
      >
        {failure && (
          <RegisterErrorView {...failure} hideModal={hideModal} navigateToLogin={navigateToLogin} />
        )}
      </Overlay>
      <SsoWebView
        handleAfterLogin={state.planSurvey}
        setIsUserOnDashboard3={state.setIsUserOnDashboard3}
        signIn={state.signIn}
      />
    </>
  );
}

const styles = StyleSheet.create({
  step: { marginHorizontal: 16, marginTop: 16 },
  actions: { gap: 4, marginBottom: 8, marginHorizontal: 16, marginTop: 12 },
  dialog: { justifyContent: 'center' },
});
