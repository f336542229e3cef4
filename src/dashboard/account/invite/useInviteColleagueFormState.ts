import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

import { VALID_VALIDATION } from '@/core/values/validators';
import type { Invitation } from '@/dashboard/state/invitations/inviteColleagueApi';
import {
  getInviteColleagueState,
  sendInviteEmail,
  setIsSendSuccessToastVisible,
  setSendEmailErrorCode,
  validateMessage,
} from '@/dashboard/state/invitations/inviteColleagueSlice';
import type { Company } from '@/dashboard/state/records';
import { selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector, type V3Dispatch } from '@/dashboard/state/v3State';
import { useTimeInSight } from '@/ui/overlays/useTimeInSight';
import { validateCompanyEmailAddress, validateCompanyEmailAddressFromErrorCode } from './companyEmailRules';

const TOAST_MS = 2000;

const forgetLastOutcome = () => (dispatch: V3Dispatch) => {
  dispatch(setSendEmailErrorCode(null));
  dispatch(setIsSendSuccessToastVisible(false));
};

export function useInviteColleagueFormState() {
  const dispatch = useV3Dispatch();
  const { busy, emailTemplates, isSendSuccessToastVisible, sendEmailErrorCode } =
    useV3Selector(getInviteColleagueState);
  const allCompanies = useV3Selector((state) => selectUserCompanyInfo(state).companies);
  const companies = (allCompanies ?? []).filter(({ allowEmployeeInvites }) => allowEmployeeInvites);
  const isMultiCompanyPerson = companies.length > 1;

  const [company, setCompany] = useState(isMultiCompanyPerson ? undefined : companies[0]);
  const [emailAddress, setEmailAddress] = useState('');
  const [message, setMessage] = useState(emailTemplates.inviteToRegister ?? '');
  const [isTouched, setIsTouched] = useState(false);
  // The stored outcome may belong to an earlier visit, or to an address that has been edited since.
  const [sent, setSent] = useState<Invitation>();

  useEffect(() => dispatch(forgetLastOutcome()), [dispatch]);
  useTimeInSight(isSendSuccessToastVisible, TOAST_MS, () => dispatch(setIsSendSuccessToastVisible(false)));

  const companyEmailDomains = company?.emailDomains ?? [];
  const typed = validateCompanyEmailAddress({ companyEmailDomains, emailAddress, required: true });
  const isAsSent = sent?.recipient === emailAddress && sent.companyId === company?.companyId;
  const address =
    typed.valid && isAsSent ? validateCompanyEmailAddressFromErrorCode(sendEmailErrorCode) : typed;

  const checkAddressAnew = () => {
    setIsTouched(true);
    if (sendEmailErrorCode !== null) dispatch(setSendEmailErrorCode(null));
  };

  return {
    busy,
    companies,
    // The allowed domains are known only once a company is chosen.
    emailAddressValidation: isTouched && company ? address : VALID_VALIDATION,
    formData: { company, emailAddress, message },
    handleCompanyChange: (chosen: Company) => {
      setCompany(chosen);
      checkAddressAnew();
    },
    handleEmailAddressChange: (text: string) => {
      setEmailAddress(text);
      checkAddressAnew();
    },
    handleMessageChange: setMessage,
    handleSubmit: () => {
      // After a quick answer, the second half of a double tap would send the invitation again.
      if (!company || (isSendSuccessToastVisible && isAsSent)) return;
      const invitation = { companyId: company.companyId, message, recipient: emailAddress };
      Keyboard.dismiss();
      dispatch(forgetLastOutcome());
      setSent(invitation);
      void dispatch(sendInviteEmail(invitation));
    },
    isMultiCompanyPerson,
    isSendSuccessToastVisible: isSendSuccessToastVisible && sent !== undefined,
    isSubmitDisabled: !address.valid || !validateMessage({ message }).valid,
  };
}
