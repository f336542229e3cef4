import { setSampleMenuModalVisibility } from '@/dashboard/data/calendar/calendarActions';
import { selectCalendarSampleMenus } from '@/dashboard/data/calendar/calendarSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { PageDrawer } from '@/ui/overlays/PageDrawer';
import { SampleMenuFilters } from './SampleMenuFilters';
import { SampleMenuTable } from './SampleMenuTable';

export function SampleMenuModal() {
  const dispatch = useV3Dispatch();
  const isVisible = useV3Selector((state) => selectCalendarSampleMenus(state).isModalVisible);
  const close = () => dispatch(setSampleMenuModalVisibility(false));
  return (
    <PageDrawer isVisible={isVisible} onClose={close} title="Sample Menus">
      <SampleMenuFilters />
      <SampleMenuTable onClose={close} />
    </PageDrawer>
  );
}
