import { useMyScheduleMealServicesState } from '../common/useDailyViewState';
import { useCalendarState } from '../common/useCalendarState';
import { Loading } from '../../ui/Loading';
import { Text } from '../../ui/Text';

export function CalendarContent() {
  useCalendarState();
  const { isLoading, mealServices } = useMyScheduleMealServicesState();
  if (isLoading) return <Loading />;
  return mealServices.map(({ locationNameToDisplay, mealIds, mealType }) => (
    <Text key={mealIds.join()}>{`${mealType}, ${locationNameToDisplay}`}</Text>
  ));
}
