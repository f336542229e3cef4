import { useRef, useState } from 'react';

import {
  selectPrimaryLocation,
  selectUserCompanyInfoAssignedLocations,
} from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { savePrimaryLocation } from './primaryLocationSaving';

export function usePrimaryLocationSelectionModalState() {
  const dispatch = useV3Dispatch();
  const assignedLocations = useV3Selector(selectUserCompanyInfoAssignedLocations);
  const showPrimaryLocationSavedView = useV3Selector((state) => Boolean(selectPrimaryLocation(state)));
  const [isVisible, setIsVisible] = useState(true);
  const [selectedPrimaryLocationId, setSelectedPrimaryLocationId] = useState<number | null>(null);
  const [isSaving, setIsSaving] = useState(false);
  // Two taps can arrive before the overlay is drawn, and would save twice.
  const isRunning = useRef(false);

  const handleSave = async () => {
    if (selectedPrimaryLocationId === null || isRunning.current) return;
    isRunning.current = true;
    setIsSaving(true);
    const isSaved = await dispatch(savePrimaryLocation(selectedPrimaryLocationId));
    isRunning.current = false;
    setIsSaving(false);
    if (!isSaved) setIsVisible(false);
  };

  return {
    assignedLocations,
    handleSave,
    isSaveDisabled: !showPrimaryLocationSavedView && selectedPrimaryLocationId === null,
    isSaving,
    isVisible,
    onClose: () => setIsVisible(false),
    selectedPrimaryLocationId,
    setSelectedPrimaryLocationId,
    showPrimaryLocationSavedView,
  };
}
