import { RestrictedProfileBuilderWrapper } from '@/dashboard/common/accessWrappers';
import { TopCulinaryPartners } from '../partners/TopCulinaryPartners';
import { CardColumn } from '../widgets/CardColumn';
import { CompareLocation } from '../widgets/CompareLocation';
import { RecentActivity } from '../widgets/RecentActivity';
import { SimpleCard } from '../widgets/SimpleCard';
import { TopPreferenceCards } from '../widgets/TopPreferences';
import { LocationInfo } from './LocationInfo';
import { TopAllergenDietaryRestrictions } from './TopAllergenDietaryRestrictions';
import { useGroupPreferencesState } from './useGroupPreferencesState';

/** The tastes of one location's employees, beside those of another if the user chooses. */
export function GroupPreferences() {
  const page = useGroupPreferencesState();
  return (
    <CardColumn>
      <SimpleCard>
        <LocationInfo
          currentLocationId={page.currentLocationId}
          onLocationChange={page.showLocation}
          summary={page.summary}
        />
      </SimpleCard>
      <SimpleCard paddingBottom={0} title="Menu Items">
        {/* Keyed by location, like the partners: another location's lists start at their first row. */}
        <RecentActivity
          handlerFactory={page.toggleDishes}
          key={page.currentLocationId}
          recentItems={page.dishes}
          selectedRecentType={page.selectedRecentType}
        />
      </SimpleCard>
      <SimpleCard title="How do you compare?">
        <CompareLocation
          currentLocationId={page.currentLocationId}
          onLocationChange={page.compareWith}
          selectedLocation={page.selectedLocation}
        />
      </SimpleCard>
      <TopCulinaryPartners
        compared={page.comparedPartners}
        handlerFactory={page.togglePartners}
        key={page.currentLocationId}
        selected={page.partners}
        topPartners={page.topPartners}
      />
      <RestrictedProfileBuilderWrapper>
        <SimpleCard title="Top Allergens & Dietary Restrictions">
          <TopAllergenDietaryRestrictions
            compareRestrictions={page.comparedRestrictions}
            restrictions={page.restrictions}
          />
        </SimpleCard>
      </RestrictedProfileBuilderWrapper>
      <TopPreferenceCards comparePreferences={page.comparedTags} mainPreferences={page.tags} />
    </CardColumn>
  );
}
