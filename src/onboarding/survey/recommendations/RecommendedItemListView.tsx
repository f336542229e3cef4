import { StyleSheet, View } from 'react-native';

import { Footer } from '../step/Footer';
import { STEP_MARGIN, SurveyStepPage } from '../step/SurveyStepPage';
import type { StepProps } from '../step/surveySteps';
import { Recommendeditem } from './Recommendeditem';
import { useRecommendedListState } from './useRecommendedListState';

/** The recommended dishes, as plates that zigzag down the page. The first plate is empty, and the heading covers it. */
export function RecommendedItemListView({
  activeStepIndex,
  heading,
  nextStep,
  previousStep,
  toggleModal,
}: StepProps) {
  const { load, nextHandler, recommendedItems, selectedRecommendedItems, setRecommendedItem } =
    useRecommendedListState({ nextStep });
  return (
    <SurveyStepPage
      activeStepIndex={activeStepIndex}
      footer={
        <Footer
          backHandler={previousStep}
          buttonText="Done"
          isNextDisabled={load.status === 'loading'}
          nextHandler={nextHandler}
        />
      }
      heading={heading}
      headingStyle={[styles.heading, load.status === 'success' && styles.floating]}
      load={load}
      toggleModal={toggleModal}
    >
      <View style={styles.plates}>
        {recommendedItems.map((item, index) => (
          <Recommendeditem
            index={index}
            isSelected={selectedRecommendedItems.some(({ menu_item }) => menu_item === item.id)}
            item={item}
            key={item.id}
            setRecommendedItem={setRecommendedItem}
          />
        ))}
      </View>
    </SurveyStepPage>
  );
}

const styles = StyleSheet.create({
  heading: { maxWidth: 250, textAlign: 'left' },
  // Below the header and the dots, where the heading also is while the plates load.
  floating: { left: STEP_MARGIN, position: 'absolute', top: 72, zIndex: 1 },
  plates: { marginTop: 5 },
});
