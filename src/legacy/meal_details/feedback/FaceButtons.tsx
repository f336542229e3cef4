import { SmileyIcon } from 'phosphor-react-native/src/icons/Smiley';
import { SmileySadIcon } from 'phosphor-react-native/src/icons/SmileySad';
import { StyleSheet, TouchableOpacity } from 'react-native';

import { selectedState } from '@/ui/selectedState';
import { colors } from '@/ui/theme/legacyTheme';
import { legacyColors } from '../../widgets/legacyColors';

interface FaceButtonProps {
  active: boolean;
  onPress: () => void;
}

export const HappyFaceButton = (props: FaceButtonProps) => <FaceButton face={HAPPY} {...props} />;
export const SadFaceButton = (props: FaceButtonProps) => <FaceButton face={SAD} {...props} />;

const HAPPY = {
  label: 'Happy',
  Drawing: SmileyIcon,
  color: legacyColors.activeGreen,
  fill: legacyColors.mutedGreen,
};
const SAD = { label: 'Sad', Drawing: SmileySadIcon, color: legacyColors.submitRed, fill: 'transparent' };

function FaceButton({
  face,
  active,
  onPress,
}: FaceButtonProps & { face: { label: string; Drawing: typeof SmileyIcon; color: string; fill: string } }) {
  const { label, Drawing, color, fill } = face;
  return (
    <TouchableOpacity
      accessibilityLabel={label}
      accessibilityRole="button"
      {...selectedState(active)}
      onPress={onPress}
      style={[styles.button, active && { backgroundColor: fill, borderColor: color }]}
    >
      <Drawing color={active ? color : colors.medium_slate} size={26} weight={active ? 'fill' : 'regular'} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: legacyColors.inactiveBackground,
    borderColor: legacyColors.inactiveBackground,
    borderRadius: 8,
    borderWidth: 1,
    height: 44,
    justifyContent: 'center',
    width: 48,
  },
});
