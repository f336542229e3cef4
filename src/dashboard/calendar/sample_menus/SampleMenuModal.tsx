import { StyleSheet } from 'react-native';

import { setSampleMenuModalVisibility } from '@/dashboard/data/calendar/calendarActions';
import { selectCalendarSampleMenus } from '@/dashboard/data/calendar/calendarSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { DrawerHeader } from '@/ui/overlays/DrawerHeader';
import { SampleMenuFilters } from './SampleMenuFilters';
import { SampleMenuTable } from './SampleMenuTable';

const TITLE = 'Sample Menus';

export function SampleMenuModal() {
  const dispatch = useV3Dispatch();
  const isVisible = useV3Selector((state) => selectCalendarSampleMenus(state).isModalVisible);
  const close = () => dispatch(setSampleMenuModalVisibility(false));
  return (
    <BottomDrawer
      height="90%"
      hideCloseButton
      isVisible={isVisible}
      label={TITLE}
      onClose={close}
      style={styles.sheet}
    >
      <DrawerHeader onClose={close} title={TITLE} />
      <SampleMenuFilters />
      <SampleMenuTable onClose={close} />
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({ sheet: { maxHeight: '90%' } });
