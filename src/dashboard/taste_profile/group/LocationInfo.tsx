import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';

import { RestrictedViewWrapper } from '@/dashboard/common/accessWrappers';
import type { selectLocationSummary } from '@/dashboard/data/preferences/groupPreferencesSelectors';
import type { AssignedLocation } from '@/dashboard/state/records';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { colors } from '@/ui/theme/theme';
import { FAILURE_TEXT } from '../widgets/cardTexts';
import { DailyConsumptionSection } from '../widgets/DailyConsumptionSection';
import { FoldingPanel } from '../widgets/FoldingPanel';
import { LocationPicker } from '../widgets/LocationPicker';
import { NoData } from '../widgets/NoData';
import { ProfileBuilderCompletionBar } from './ProfileBuilderCompletionBar';

const TITLE = 'Avg. Daily Consumption';

interface LocationInfoProps {
  currentLocationId: number | undefined;
  summary: ReturnType<typeof selectLocationSummary>;
  onLocationChange: (location: AssignedLocation) => void;
}

/** Chooses the page's location, and tells how many of its employees have a profile and how much they eat. */
export function LocationInfo({ currentLocationId, summary, onLocationChange }: LocationInfoProps) {
  const locations = useV3Selector(selectUserCompanyInfoAssignedLocations);
  return (
    <>
      <LocationPicker
        icon={<MapPinIcon color={colors.secondary.s900} size={14} weight="bold" />}
        locations={locations}
        onChange={onLocationChange}
        placeholder="Select Location"
        selected={locations.find(({ locationId }) => locationId === currentLocationId)}
      />
      <RestrictedViewWrapper>
        {summary.status === 'failed' ? (
          <NoData text={FAILURE_TEXT} />
        ) : (
          <ProfileBuilderCompletionBar
            percent={summary.value?.completionPercent}
            title="Employee Taste Profile Completion:"
          />
        )}
      </RestrictedViewWrapper>
      <FoldingPanel label={TITLE}>
        <DailyConsumptionSection
          consumptionData={
            summary.status === 'ready' ? { status: 'ready', value: summary.value.consumption } : summary
          }
          title={TITLE}
        />
      </FoldingPanel>
    </>
  );
}
