/*
 * Gives the shared Button one fixed look for the registration: stretched across its container, 48
 * high, with its content centred in a row.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { Button_Label_Styles, Button_Styles } from '@/ui/buttons/OvButton';

/**
 * Style props are left out, so a page can't pass its own. The fixed styles also follow the spread
 * and would win.
 */
type RedButtonProps = Pick<
  ComponentProps<typeof Button>,
  'buttonText' | 'handleSave' | 'isSaveDisabled' | 'showRightArrow'
>;

/** The way forward on a page of the registration. */
export const RedButton = (props: RedButtonProps) => (
  <Button {...props} buttonContainerStyle={styles.button} buttonTextStyle={Button_Label_Styles.primary} />
);

const styles = StyleSheet.create({
  button: {
    ...Button_Styles.primary,
    alignItems: 'center',
    alignSelf: 'stretch',
    flexDirection: 'row',
    gap: 8,
    height: 48,
    justifyContent: 'center',
  },
});
