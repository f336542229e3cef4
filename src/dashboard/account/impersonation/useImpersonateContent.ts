import { Keyboard } from 'react-native';

import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { selectCookies } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useImpersonation } from './useImpersonation';

export function useImpersonateContent() {
  const dispatch = useV3Dispatch();
  return useImpersonation(useV3Selector(selectCookies), (error) => {
    // The keyboard would cover the toast.
    Keyboard.dismiss();
    void dispatch(addAppError({ error }));
  });
}
