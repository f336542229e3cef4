import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { type ReactNode, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import Animated from 'react-native-reanimated';

import { Overlay } from '../overlays/Overlay';
import { useFade, useOverlayScene } from '../overlays/overlayMotion';
import { Text } from '../Text';
import { getApplicationOrigin } from '../theme/applicationWindow';
import { colors as legacyColors } from '../theme/legacyTheme';
import { colors, fontSizes, shadows, textStyles } from '../theme/theme';
import { fieldStyles } from './fieldStyles';

interface CustomDropDownProps<Entry, Value> {
  /** Shown inside the field, which then looks like `OvInput`. */
  label?: string;
  data: readonly Entry[];
  /** The value of the selected entry, or the text to show when none is selected. */
  value: Value | string;
  onChangeText: (value: Value) => void;
  valueExtractor: (entry: Entry) => Value;
  labelExtractor: (entry: Entry) => string;
  /** Style of the field's text. */
  style?: StyleProp<TextStyle>;
  fontSize?: number;
  containerStyle?: StyleProp<ViewStyle>;
  inputContainerStyle?: StyleProp<ViewStyle>;
  itemTextStyle?: StyleProp<TextStyle>;
  overlayStyle?: StyleProp<ViewStyle>;
  /** Style of the list. */
  pickerStyle?: StyleProp<ViewStyle>;
  /** Distance from the field's upper left corner to the list's. */
  dropdownOffset?: { top?: number; left?: number };
  /** Moves the list up by this number of rows. */
  dropdownPosition?: number;
}

const ROW_HEIGHT = 44;
const MAX_HEIGHT = 5.5 * ROW_HEIGHT;
const EDGE = 16;

/** The older interface's drop-down: its list opens over the field. */
export function CustomDropDown<Entry, Value>({
  label = '',
  data,
  value,
  onChangeText,
  valueExtractor,
  labelExtractor,
  style = styles.text,
  fontSize = fontSizes.default,
  containerStyle,
  inputContainerStyle,
  itemTextStyle,
  overlayStyle,
  pickerStyle,
  dropdownOffset: { top = 0, left = 0 } = {},
  dropdownPosition = 0,
}: CustomDropDownProps<Entry, Value>) {
  const field = useRef<View>(null);
  const [isOpen, setIsOpen] = useState(false);
  const [place, setPlace] = useState({ left: 0, top: 0, width: 0 });
  const { height: windowHeight } = useWindowDimensions();

  const chosen = data.find((entry) => valueExtractor(entry) === value);
  const text = chosen === undefined ? String(value) : labelExtractor(chosen);
  const name = [label, text].filter(Boolean).join(', ');
  const hasLabel = label !== '';
  const listHeight = Math.min(data.length * ROW_HEIGHT, MAX_HEIGHT);
  const open = () =>
    field.current?.measureInWindow((x, y, width) => {
      const origin = getApplicationOrigin();
      const wished = y - origin.y + top - dropdownPosition * ROW_HEIGHT;
      setPlace({
        left: x - origin.x + left,
        top: Math.max(EDGE, Math.min(wished, windowHeight - listHeight - EDGE)),
        width,
      });
      setIsOpen(true);
    });
  const close = () => setIsOpen(false);
  const choose = (entry: Entry) => {
    close();
    onChangeText(valueExtractor(entry));
  };
  return (
    <View style={containerStyle}>
      <TouchableOpacity
        accessibilityLabel={name}
        accessibilityRole="button"
        aria-expanded={isOpen}
        delayPressIn={0}
        disabled={data.length === 0}
        onPress={open}
        ref={field}
        style={[styles.field, hasLabel && [fieldStyles.box, styles.boxWithLabel], inputContainerStyle]}
      >
        <Text style={[styles.fieldText, { fontSize }, hasLabel ? fieldStyles.boxWithLabel : style]}>
          {text}
        </Text>
        <CaretDownIcon color={colors.secondary.s600} size={16} />
      </TouchableOpacity>
      {hasLabel && (
        <Text aria-hidden style={fieldStyles.label}>
          {label}
        </Text>
      )}
      <Overlay
        isVisible={isOpen}
        label={name}
        onPressOutside={close}
        onRequestClose={close}
        style={overlayStyle}
      >
        <List
          style={[place, { maxHeight: Math.min(MAX_HEIGHT, windowHeight - place.top - EDGE) }, pickerStyle]}
        >
          {data.map((entry, index) => (
            <TouchableOpacity
              accessibilityRole="menuitem"
              aria-selected={entry === chosen}
              delayPressIn={0}
              // Identified by position, because two entries can have the same text.
              key={index}
              onPress={() => choose(entry)}
              style={styles.row}
            >
              <Text style={[{ fontSize }, entry === chosen && styles.chosen, itemTextStyle]}>
                {labelExtractor(entry)}
              </Text>
            </TouchableOpacity>
          ))}
        </List>
      </Overlay>
    </View>
  );
}

function List({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const fade = useFade(useOverlayScene().opening);
  return (
    <Animated.ScrollView bounces={false} style={[styles.list, style, fade]}>
      {children}
    </Animated.ScrollView>
  );
}

const styles = StyleSheet.create({
  // The names of two offices may differ only at their ends, so they wrap instead of being cut off.
  field: { alignItems: 'center', flexDirection: 'row', minHeight: 40, paddingRight: 12, paddingVertical: 6 },
  boxWithLabel: { height: 'auto', minHeight: fieldStyles.box.height, paddingVertical: 8 },
  fieldText: { flex: 1 },
  text: { ...textStyles.label, color: legacyColors.medium_slate, marginLeft: 17 },
  list: {
    backgroundColor: colors.background.b0,
    borderRadius: 8,
    flexGrow: 0,
    position: 'absolute',
    zIndex: 1,
    ...shadows.float,
  },
  row: { justifyContent: 'center', minHeight: ROW_HEIGHT, paddingHorizontal: 16, paddingVertical: 6 },
  chosen: textStyles.strong,
});
