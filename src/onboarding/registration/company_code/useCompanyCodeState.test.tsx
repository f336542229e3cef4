import { act, renderHook, waitFor } from '@testing-library/react-native';

import { navigate } from '@/core/navigation/navigation';
import { serve } from '@/dashboard/state/testing/server';
import { type CompanyCodeProps, useCompanyCodeState } from './useCompanyCodeState';

jest.mock('@/core/navigation/navigation', () => ({
  ...jest.requireActual('@/core/navigation/navigation'),
  navigate: jest.fn(),
}));

test.each([
  ['opens the account’s form', true, 1],
  ['opens nothing for somebody who has left meanwhile', false, 0],
])('an accepted code %s', async (_, isFocused, openings) => {
  jest.mocked(navigate).mockClear();
  const sent = serve({
    'GET /cateringsurvey/api/company/?rc=FERN': [],
    'POST /cateringsurvey/addresses_from_registration_code': [],
  });
  const params = { email: 'jo@fern.example', idToken: 'token', name: 'Jo March' };
  const props = { navigation: { isFocused: () => isFocused }, route: { params } } as CompanyCodeProps;
  const { result } = renderHook(() => useCompanyCodeState(props));
  act(() => result.current.handleCompanyCodeChange('FERN'));
  act(() => result.current.handleSave());
  await waitFor(() => expect(result.current.isSaving).toBe(false));
  expect(sent).toHaveLength(2);
  expect(navigate).toHaveBeenCalledTimes(openings);
});
