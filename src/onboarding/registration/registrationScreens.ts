import { RegisterWithGoogleCompanyCode } from './company_code/RegisterWithGoogleCompanyCode';
import { VerifyAccount } from './company_code/VerifyAccount';
import { CreateAccount } from './create_account/CreateAccount';
import { LandingPage } from './landing/LandingPage';

/** By route name. A person registers once, so this code is loaded apart from the application's start. */
export const registrationScreens = {
  CreateAccount,
  LandingPage,
  RegisterWithGoogleCompanyCode,
  VerifyAccount,
};
