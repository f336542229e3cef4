import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '../Text';
import { colors } from '../theme/theme';

interface AccordionProps {
  title?: string;
  headerContent?: ReactNode;
  /** Set this if the header contains buttons. Screen readers then find only the arrow as the section's own button. */
  hasControlsInHeader?: boolean;
  /** The arrow's label for screen readers. */
  chevronLabel?: string;
  isExpanded: boolean;
  onExpand: () => void;
  /** Fills the available space while expanded. */
  useExpandedFlex?: boolean;
  style?: StyleProp<ViewStyle>;
  collapsedIconStyle?: StyleProp<ViewStyle>;
  expandedIconContainerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A section that is opened and closed by its header; the parent holds the state. */
export function Accordion({
  title = '',
  headerContent,
  hasControlsInHeader = false,
  chevronLabel = 'Details',
  isExpanded,
  onExpand,
  useExpandedFlex = true,
  style,
  collapsedIconStyle,
  expandedIconContainerStyle,
  children,
}: AccordionProps) {
  const toggle = { accessibilityRole: 'button', 'aria-expanded': isExpanded } as const;
  return (
    <View style={[style, isExpanded && useExpandedFlex ? styles.growing : styles.asHighAsContent]}>
      <Pressable
        {...(hasControlsInHeader ? { accessible: false, tabIndex: -1 } : toggle)}
        hitSlop={10}
        onPress={() => onExpand()}
        style={styles.header}
      >
        {headerContent}
        {title !== '' && <Text style={styles.title}>{title}</Text>}
        <Pressable
          {...(hasControlsInHeader
            ? { ...toggle, accessibilityLabel: chevronLabel }
            : { accessible: false, tabIndex: -1 })}
          onPress={() => onExpand()}
          style={expandedIconContainerStyle}
        >
          <CaretUpIcon
            color={colors.secondary.s900}
            size={20}
            style={StyleSheet.flatten([!isExpanded && styles.collapsed, collapsedIconStyle])}
          />
        </Pressable>
      </Pressable>
      {isExpanded && children}
    </View>
  );
}

const styles = StyleSheet.create({
  growing: { flex: 1 },
  // In browsers `flex: 0` has no height at all.
  asHighAsContent: { flexBasis: 'auto', flexGrow: 0, flexShrink: 0 },
  header: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  title: { flexShrink: 1 },
  collapsed: { transform: [{ rotate: '180deg' }] },
});
