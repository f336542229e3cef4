import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { LoadFailure } from '@/ui/pages/LoadFailure';
import type { Load } from '@/ui/pages/useLoad';
import { Loading } from '@/ui/surfaces/Loading';
import { colors } from '@/ui/theme/theme';
import { SurveyHeader } from './SurveyHeader';
import { SurveyStepHeading } from './SurveyStepHeading';
import { SurveyStepsCounter } from './SurveyStepsCounter';

interface SurveyStepPageProps {
  activeStepIndex: number;
  heading: string;
  headingStyle?: StyleProp<TextStyle>;
  /** Called by the link in the header. */
  toggleModal: () => void;
  load: Load;
  /** Stays at the bottom, also while the step loads and after a failure. */
  footer: ReactNode;
  /** Shown once this visit's load has succeeded. */
  children: ReactNode;
}

/** What every step shares: header, progress and heading above its content, and a footer below. */
export function SurveyStepPage({
  activeStepIndex,
  heading,
  headingStyle,
  toggleModal,
  load,
  footer,
  children,
}: SurveyStepPageProps) {
  const scroller = useRef<ScrollView>(null);
  useEffect(() => {
    scroller.current?.scrollTo({ animated: false, y: 0 });
  }, [heading]);
  return (
    <>
      <ScrollView
        alwaysBounceVertical={false}
        contentContainerStyle={styles.content}
        ref={scroller}
        showsVerticalScrollIndicator={false}
      >
        <SurveyHeader toggleModal={toggleModal} />
        <SurveyStepsCounter activeStepIndex={activeStepIndex} />
        <SurveyStepHeading heading={heading} textStyle={headingStyle} />
        {load.status === 'loading' && <Loading />}
        {load.status === 'error' && <LoadFailure onRefresh={load.refresh} />}
        {load.status === 'success' && children}
      </ScrollView>
      <View style={styles.footer}>{footer}</View>
    </>
  );
}

/** The space at a step's sides. It lies inside the scroll view, which would cut the cards' shadows off. */
export const STEP_MARGIN = 15;

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: 24, paddingHorizontal: STEP_MARGIN, paddingTop: 4 },
  footer: {
    backgroundColor: colors.background.b0,
    borderTopColor: colors.secondary.s200,
    borderTopWidth: 1,
    paddingHorizontal: STEP_MARGIN,
    paddingVertical: 12,
    rowGap: 12,
  },
});
