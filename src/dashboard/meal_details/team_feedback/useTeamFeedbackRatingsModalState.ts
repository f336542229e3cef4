import { useState } from 'react';

import { TEAM_FEEDBACK_TABS } from '@/dashboard/data/meal_details/mealDetailsConstants';
import { setTeamRatingsModalVisibility } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import {
  filterByName,
  filterByTabAndPartners,
  selectEmptyMessage,
  selectTeamEntries,
  type TeamEntry,
  type TeamFeedbackTab,
} from './teamEntries';

export function useTeamFeedbackRatingsModalState() {
  const dispatch = useV3Dispatch();
  const data = useV3Selector(selectTeamEntries);
  const emptyMessage = useV3Selector(selectEmptyMessage);
  const [selectedTab, setSelectedTab] = useState<TeamFeedbackTab>(TEAM_FEEDBACK_TABS.ALL);
  const [selectedCps, setSelectedCps] = useState<number[]>([]);
  const [searchString, setSearchString] = useState('');
  // A search applies only to the list on which it was typed. If that list changes, the text stays in the field without
  // effect.
  const [searchedData, setSearchedData] = useState<TeamEntry[] | null>(null);

  const filteredDataByTab = filterByTabAndPartners(data, selectedTab, selectedCps);
  const filteredData =
    searchedData === data ? filterByName(filteredDataByTab, searchString) : filteredDataByTab;
  const isSearching = filteredData.length !== filteredDataByTab.length;
  return {
    emptyMessage: isSearching ? 'There are no users matching that name' : emptyMessage,
    filteredData,
    handleOnClose: () => void dispatch(setTeamRatingsModalVisibility(false)),
    handleSelectCp: (id: number) => {
      setSelectedCps((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
      setSearchedData(null);
    },
    handleTabClick: (tab: TeamFeedbackTab) => {
      if (tab !== selectedTab) setSearchedData(null);
      setSelectedTab(tab);
    },
    searchString,
    searchUserByName: (text: string) => {
      setSearchString(text);
      setSearchedData(data);
    },
    selectedCps,
    selectedTab,
  };
}
