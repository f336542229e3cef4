import { TopCulinaryPartners } from '../partners/TopCulinaryPartners';
import { UserInfo } from '../user/UserInfo';
import { CardColumn } from '../widgets/CardColumn';
import { CompareLocation } from '../widgets/CompareLocation';
import { RecentActivity } from '../widgets/RecentActivity';
import { SimpleCard } from '../widgets/SimpleCard';
import { TopPreferenceCards } from '../widgets/TopPreferences';
import { useIndividualPreferencesState } from './useIndividualPreferencesState';

/** What the user's ratings and survey say about them, beside one of their locations if they choose. */
export function IndividualPreferences() {
  const page = useIndividualPreferencesState();
  return (
    <CardColumn>
      <SimpleCard>
        <UserInfo />
      </SimpleCard>
      <SimpleCard paddingBottom={0} title="Recently Rated Menu Items">
        <RecentActivity
          handlerFactory={page.toggleDishes}
          recentItems={page.dishes}
          selectedRecentType={page.selectedRecentType}
        />
      </SimpleCard>
      <SimpleCard title="How do you compare?">
        <CompareLocation
          isComparingAgainstMe
          onLocationChange={page.compareWith}
          selectedLocation={page.selectedLocation}
        />
      </SimpleCard>
      <TopCulinaryPartners
        compared={page.comparedPartners}
        handlerFactory={page.togglePartners}
        isComparingAgainstMe
        selected={page.partners}
        topPartners={page.topPartners}
      />
      <TopPreferenceCards
        comparePreferences={page.comparedTags}
        hasUserPreferences
        mainPreferences={page.tags}
      />
    </CardColumn>
  );
}
