import { useMyScheduleMealServicesState, useMyScheduleViewState } from '@/dashboard/common/useDailyViewState';
import { MealServices } from './MealServices';
import { MenuListWrapper } from './MenuListWrapper';

/** The day according to the user's office schedule. */
export function MyScheduleView() {
  const day = useMyScheduleViewState();
  return (
    <MenuListWrapper {...day} isMyScheduleView>
      <MyScheduleMealServices isOffSchedule={day.isOffSchedule} />
    </MenuListWrapper>
  );
}

function MyScheduleMealServices({ isOffSchedule }: { isOffSchedule: boolean }) {
  const list = useMyScheduleMealServicesState();
  return <MealServices {...list} isMyScheduleView isOffSchedule={isOffSchedule} />;
}
