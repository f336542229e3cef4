import { StyleSheet, View } from 'react-native';

import { FaceRatingContent } from '@/dashboard/ratings/meal_experience/FaceRatingContent';
import type { FaceBlockState } from '@/dashboard/ratings/meal_experience/useMealExperienceComponentState';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';

interface MealRatingContentModalProps {
  block: FaceBlockState;
  isVisible: boolean;
  onClose: () => void;
  partnerName: string;
}

/** Asks for the reasons and the comment that go with a changed face. */
export const MealRatingContentModal = ({ block, partnerName, ...drawer }: MealRatingContentModalProps) => (
  <BottomDrawer {...drawer} avoidKeyboard height={200} label={`Your experience with ${partnerName}`}>
    <FieldScrollView showsVerticalScrollIndicator={false}>
      <View style={styles.content}>
        <FaceRatingContent block={block} isAfterDeliveryView />
      </View>
    </FieldScrollView>
  </BottomDrawer>
);

const styles = StyleSheet.create({
  content: { borderRadius: 12, margin: 8, marginTop: 12, overflow: 'hidden' },
});
