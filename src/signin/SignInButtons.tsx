import { IdentificationBadgeIcon } from 'phosphor-react-native/src/icons/IdentificationBadge';
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { config } from '@/core/config';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { useLoginFormContext } from './LoginProvider';
import { GoogleMark, MicrosoftMark } from './ProviderMarks';

interface ProviderButtonProps {
  label: string;
  mark: ReactNode;
  clickHandler: () => void;
  disabled?: boolean;
  pressedOpacity?: number;
}

/** The logo has the same place on every provider's button, so that they are aligned. */
function ProviderButton({
  label,
  mark,
  clickHandler,
  disabled = false,
  pressedOpacity = 0.4,
}: ProviderButtonProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={label}
      accessibilityRole="button"
      activeOpacity={pressedOpacity}
      delayPressIn={0}
      disabled={disabled}
      onPress={clickHandler}
      style={[styles.button, disabled && styles.disabled]}
    >
      <View style={styles.mark}>{mark}</View>
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    </TouchableOpacity>
  );
}

interface GoogleButtonProps {
  clickHandler: () => void;
  disabled?: boolean;
}

export const GoogleButton = (props: GoogleButtonProps) => (
  <ProviderButton {...props} label="Sign in with Google" mark={<GoogleMark />} pressedOpacity={1} />
);

export const OrSeprator = () => (
  <View style={styles.separator}>
    <View style={styles.rule} />
    <Text style={styles.or}>OR</Text>
    <View style={styles.rule} />
  </View>
);

export const GoogleSignInButtonView = ({ clickHandler }: Pick<GoogleButtonProps, 'clickHandler'>) => (
  <View style={styles.google}>
    <OrSeprator />
    <GoogleButton clickHandler={clickHandler} />
  </View>
);

export function RipplingSignInButton() {
  const { openProviderPage } = useLoginFormContext();
  const handleRipplingSSO = () => openProviderPage(config.ripplingLoginUrl);
  return (
    <ProviderButton
      clickHandler={handleRipplingSSO}
      label="Sign in with Rippling"
      mark={<IdentificationBadgeIcon color={colors.secondary.s900} size={22} />}
    />
  );
}

export function MicrosoftSignInButton() {
  const { openProviderPage } = useLoginFormContext();
  const handleMicrosoftSSO = () => openProviderPage(config.microsoftLoginUrl);
  return (
    <ProviderButton
      clickHandler={handleMicrosoftSSO}
      label="Sign in with Microsoft"
      mark={<MicrosoftMark />}
    />
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s300,
    borderRadius: 30,
    borderWidth: 1,
    flexDirection: 'row',
    height: 48,
    paddingHorizontal: 16,
  },
  disabled: { opacity: 0.3 },
  mark: { alignItems: 'center', width: 37 },
  // The space at the end is a little narrower than the logo, so that the label looks centred.
  label: { ...textStyles.label, flex: 1, fontSize: fontSizes.default, paddingRight: 29, textAlign: 'center' },
  google: { gap: 16 },
  separator: { alignItems: 'center', flexDirection: 'row', gap: 14 },
  rule: { backgroundColor: colors.secondary.s200, flex: 1, height: 1 },
  or: { ...textStyles.caption, color: colors.secondary.s600 },
});
