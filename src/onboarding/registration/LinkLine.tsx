import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { TextButton } from '@/ui/buttons/TextButton';
import { textStyles } from '@/ui/theme/theme';

/** A sentence that ends in a link, high enough that the touch areas of two such lines don't overlap. */
export const LinkLine = (props: Omit<ComponentProps<typeof TextButton>, 'textStyle'>) => (
  <View style={styles.line}>
    <TextButton {...props} textStyle={textStyles.body} />
  </View>
);

const styles = StyleSheet.create({ line: { justifyContent: 'center', minHeight: 44 } });
