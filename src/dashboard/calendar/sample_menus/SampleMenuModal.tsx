import { setSampleMenuModalVisibility } from '@/dashboard/data/calendar/calendarActions';
import { selectCalendarSampleMenus } from '@/dashboard/data/calendar/calendarSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { DrawerHeader } from '@/ui/overlays/DrawerHeader';
import { PageDrawer } from '@/ui/overlays/PageDrawer';
import { SampleMenuFilters } from './SampleMenuFilters';
import { SampleMenuTable } from './SampleMenuTable';

const TITLE = 'Sample Menus';

export function SampleMenuModal() {
  const dispatch = useV3Dispatch();
  const isVisible = useV3Selector((state) => selectCalendarSampleMenus(state).isModalVisible);
  const close = () => dispatch(setSampleMenuModalVisibility(false));
  return (
    <PageDrawer isVisible={isVisible} label={TITLE} onClose={close}>
      <DrawerHeader onClose={close} title={TITLE} />
      <SampleMenuFilters />
      <SampleMenuTable onClose={close} />
    </PageDrawer>
  );
}
