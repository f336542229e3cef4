import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { CalendarDotsIcon } from 'phosphor-react-native/src/icons/CalendarDots';
import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { RowsIcon } from 'phosphor-react-native/src/icons/Rows';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { PAGE_NAME, navigate } from '@/core/navigation/navigation';
import { VIEW_BY_SELECTION_DESCRIPTION_TEXT } from '@/dashboard/common/sharedTexts';
import {
  VIEW_BY_CALENDAR_TYPE,
  VIEW_BY_CALENDAR_TYPE_LABEL,
  VIEW_BY_MENU_TYPE,
  VIEW_BY_MENU_TYPE_LABEL,
} from '@/dashboard/state/constants/calendarConstants';
import type { CalendarViewType, MenusViewType } from '@/dashboard/state/user/calendarView';
import { ButtonPair } from '@/ui/buttons/ButtonPair';
import { OvButton } from '@/ui/buttons/OvButton';
import { ToggleSwitch, type ToggleSwitchItem } from '@/ui/fields/ToggleSwitch';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface MenusViewTypeSelectionProps {
  isVisible: boolean;
  isWeeklyView: boolean;
  calendarViewType: CalendarViewType;
  menusViewType: MenusViewType;
  selectedViewByCalendar: CalendarViewType;
  selectedViewByMenus: MenusViewType;
  setSelectedViewByCalendar: (type: CalendarViewType) => void;
  setSelectedViewByMenus: (type: MenusViewType) => void;
  onApply: () => void;
  onClose: () => void;
}

/** The drawer in which the user chooses how the calendar is viewed. */
export function MenusViewTypeSelection({
  isVisible,
  isWeeklyView,
  calendarViewType,
  menusViewType,
  selectedViewByCalendar,
  selectedViewByMenus,
  setSelectedViewByCalendar,
  setSelectedViewByMenus,
  onApply,
  onClose,
}: MenusViewTypeSelectionProps) {
  const editSchedule = () => {
    onClose();
    navigate(PAGE_NAME.myScheduleSettings);
  };
  const isUnchanged = selectedViewByCalendar === calendarViewType && selectedViewByMenus === menusViewType;
  return (
    <BottomDrawer
      hasCloseButtonAbove
      height={530}
      isVisible={isVisible}
      onClose={onClose}
      style={styles.sheet}
      title="View Menus By"
    >
      <ScrollView contentContainerStyle={styles.sections} showsVerticalScrollIndicator={false}>
        <MenuViewTypeSection
          description={VIEW_BY_SELECTION_DESCRIPTION_TEXT[selectedViewByMenus]}
          headerText="Schedule & Location View"
          icon1={<MapPinIcon color={colors.secondary.s900} size={16} />}
          icon2={<CalendarDotsIcon color={colors.secondary.s900} size={16} />}
          onOptionChange={setSelectedViewByMenus}
          pill={<EditMySchedulePill editHandler={editSchedule} />}
          selectedOption={selectedViewByMenus}
          switchItemsData={menuItems}
        />
        <MenuViewTypeSection
          description={VIEW_BY_SELECTION_DESCRIPTION_TEXT[selectedViewByCalendar]}
          headerText="Daily & Weekly View"
          icon1={<CalendarBlankIcon color={colors.secondary.s900} size={16} />}
          icon2={<RowsIcon color={colors.secondary.s900} size={16} />}
          onOptionChange={setSelectedViewByCalendar}
          selectedOption={selectedViewByCalendar}
          showNote={isWeeklyView}
          switchItemsData={calendarItems}
        />
      </ScrollView>
      <ButtonPair
        confirmLabel="Apply"
        isConfirmDisabled={isUnchanged}
        isDrawerFooter
        onCancel={onClose}
        onConfirm={onApply}
      />
    </BottomDrawer>
  );
}

type Choice<Value> = ToggleSwitchItem & { id: Value };

const createSwitchItemData = <Value extends string>(
  [left, right]: [Value, Value],
  labels: Record<Value, string>,
): [Choice<Value>, Choice<Value>] => {
  const toItem = (id: Value) => ({ id, label: labels[id], activeStateBackgroundColor: colors.background.b0 });
  return [toItem(left), toItem(right)];
};

const menuItems = createSwitchItemData(
  [VIEW_BY_MENU_TYPE.locations, VIEW_BY_MENU_TYPE.schedule],
  VIEW_BY_MENU_TYPE_LABEL,
);

const calendarItems = createSwitchItemData(
  [VIEW_BY_CALENDAR_TYPE.daily, VIEW_BY_CALENDAR_TYPE.weekly],
  VIEW_BY_CALENDAR_TYPE_LABEL,
);

interface MenuViewTypeSectionProps<Value extends string> {
  headerText: string;
  description: string;
  icon1: ReactNode;
  icon2: ReactNode;
  switchItemsData: [Choice<Value>, Choice<Value>];
  selectedOption: Value;
  onOptionChange: (value: Value) => void;
  /** Beside the header. */
  pill?: ReactNode;
  /** Adds that the view has no dishes. */
  showNote?: boolean;
}

function MenuViewTypeSection<Value extends string>({
  headerText,
  description,
  icon1,
  icon2,
  switchItemsData,
  selectedOption,
  onOptionChange,
  pill,
  showNote = false,
}: MenuViewTypeSectionProps<Value>) {
  const width = useWindowDimensions().width - 60;
  const [left, right] = switchItemsData;
  const fade = (id: Value) => ({ opacity: selectedOption === id ? 1 : 0.5 });
  return (
    <View style={styles.section}>
      <View style={styles.sectionHead}>
        <Text style={styles.sectionTitle}>{headerText.toUpperCase()}</Text>
        {pill}
      </View>
      <ToggleSwitch
        Icon1={icon1}
        Icon2={icon2}
        backgroundColor={colors.secondary.s200}
        icon1ContainerStyle={fade(left.id)}
        icon2ContainerStyle={fade(right.id)}
        inactiveToggleOptionWidth={width / 2}
        selectedItem={selectedOption}
        showBoxShadowForActiveOption
        showCheckIconForActiveOption
        showIcon2AfterLabel
        switchItemsData={switchItemsData}
        toggleSwitch={() => onOptionChange(selectedOption === left.id ? right.id : left.id)}
        toggleWidth={width / 2}
        width={width}
      />
      <Text style={styles.description}>
        {description}
        {showNote && (
          <>
            <Text style={styles.note}>{' (Please note: '}</Text>
            {'Menu Items are not shown in this view)'}
          </>
        )}
      </Text>
    </View>
  );
}

function EditMySchedulePill({ editHandler }: { editHandler: () => void }) {
  return (
    <OvButton
      childrenContainerStyle={styles.editContent}
      height={28}
      onClick={editHandler}
      style={styles.edit}
    >
      <Text style={styles.editLabel}>Edit schedule</Text>
      <ArrowRightIcon color={colors.secondary.s900} size={12} weight="bold" />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  // Keeps the buttons in sight on a short phone.
  sheet: { maxHeight: '90%' },
  sections: { padding: 16, rowGap: 12 },
  section: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s50,
    borderRadius: 16,
    minHeight: 175,
    paddingVertical: 16,
    rowGap: 16,
  },
  sectionHead: {
    alignItems: 'center',
    alignSelf: 'stretch',
    columnGap: 8,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 14,
  },
  sectionTitle: {
    ...textStyles.captionStrong,
    color: colors.secondary.s700,
    flexShrink: 1,
    letterSpacing: 0.5,
  },
  description: { color: colors.secondary.s700, lineHeight: 20, paddingHorizontal: 14, textAlign: 'center' },
  note: { ...textStyles.label, color: colors.secondary.s900 },
  edit: { backgroundColor: colors.background.b0, borderRadius: 14, paddingHorizontal: 10 },
  editContent: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  editLabel: textStyles.captionLabel,
});
