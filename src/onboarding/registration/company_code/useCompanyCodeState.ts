import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { GOOGLE_SSO_CONSTANTS } from '@/core/config';
import { navigate, PAGE_NAME, type SignedOutRoutes } from '@/core/navigation/navigation';
import { useTextFieldState } from '@/core/textField';
import { validateCompanyCode } from '@/core/values/validators';
import { getCompanyInfo, getLocationFromGoogleToken } from '@/signin/onboardingApi';
import { labelLocations } from '../locations';
import { useCodeRequest } from './useCodeRequest';

export type CompanyCodeProps = NativeStackScreenProps<SignedOutRoutes, 'RegisterWithGoogleCompanyCode'>;

export function useCompanyCodeState({ route }: CompanyCodeProps) {
  const { email, idToken, name } = route.params;
  const { send, ...request } = useCodeRequest();
  const [comapnyCode, handleCompanyCodeChange, companyCodeValidation, handleCompanyCodeValidate] =
    useTextFieldState({ onValidate: validateCompanyCode });

  const handleSave = () => {
    handleCompanyCodeValidate();
    if (!validateCompanyCode(comapnyCode).valid) return;
    void send(async () => {
      const [company] = await getCompanyInfo({ rc: comapnyCode });
      const locations = await getLocationFromGoogleToken({
        google_client_id: GOOGLE_SSO_CONSTANTS.webClientId,
        google_id_token: idToken,
        registration_code: comapnyCode,
      });
      navigate(PAGE_NAME.createAccount, {
        email,
        googleSso: true,
        isRestrictedView: company?.useRestrictedView,
        locations: labelLocations(locations),
        name,
      });
    });
  };

  return {
    ...request,
    comapnyCode,
    companyCodeValidation,
    handleCompanyCodeChange,
    handleCompanyCodeValidate,
    handleSave,
    isSaveDisabled: !companyCodeValidation.valid || !comapnyCode,
    navigateToVerifyAccount: () => navigate(PAGE_NAME.verifyAccount),
  };
}
