import { useMyScheduleMealServicesState, useMyScheduleViewState } from '../common/useDailyViewState';
import { MealServices } from './MealServices';
import { MenuListWrapper } from './MenuListWrapper';

/** The day as the user's office schedule has it. */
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
