import { useEffect, useState } from 'react';

import { useTextFieldState } from '@/core/textField';
import {
  validateCompanyEmailAddress,
  validateCompanyEmailAddressFromErrorCode,
} from '@/dashboard/account/invite/companyEmailRules';
import {
  setIsSendSuccessToastVisible,
  validateMessage,
} from '@/dashboard/state/invitations/inviteColleagueSlice';
import {
  getInviteColleagueState,
  sendInviteEmail,
  takeSendEmailErrorCode,
} from '../../state/account/inviteColleague';
import { selectActiveProductRecord } from '../../state/app/header';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { useSave } from '../../useSave';
import { useGoBack } from '../parts/useGoBack';

export function useInviteColleagueFormState() {
  const dispatch = useLegacyDispatch();
  const goBack = useGoBack();
  const { busy, emailTemplates, isSendSuccessToastVisible } = useLegacySelector(getInviteColleagueState);
  const domains = useLegacySelector((state) => selectActiveProductRecord(state)?.company.email_domains);
  // Read only once: a template that arrives late must not replace what the user has typed.
  const [template] = useState(emailTemplates.inviteToRegister);
  const [emailAddress, setEmailAddress, addressValidation, validateAddress] = useTextFieldState({
    onValidate: (text) =>
      validateCompanyEmailAddress({ companyEmailDomains: domains ?? [], emailAddress: text, required: true }),
  });
  const [message, handleMessageChange, messageValidation, handleMessageValidation] = useTextFieldState({
    initialValue: template,
    onValidate: (text) => validateMessage({ message: text }),
  });
  // The store may still have the outcome of an earlier visit.
  const [outcome, setOutcome] = useState<'sent' | 'failed' | null>(null);
  const [refusalCode, setRefusalCode] = useState<string | null>(null);
  const { runSave } = useSave();
  useEffect(() => void dispatch(setIsSendSuccessToastVisible(false)), [dispatch]);

  const formValidation = {
    emailAddress: addressValidation.valid
      ? validateCompanyEmailAddressFromErrorCode(refusalCode)
      : addressValidation,
    message: messageValidation,
  };
  const isValid = formValidation.emailAddress.valid && messageValidation.valid;

  const send = async () => {
    setOutcome(null);
    const newOutcome = await dispatch(sendInviteEmail({ message, recipient: emailAddress }));
    const code = dispatch(takeSendEmailErrorCode());
    setOutcome(newOutcome);
    setRefusalCode(code);
    if (newOutcome === 'failed' || code) throw new Error('The invitation was refused.');
  };

  return {
    busy,
    formData: { emailAddress, message },
    formValidation,
    handleEmailAddressChange: (text: string) => {
      // The refusal was about the previous address.
      setRefusalCode(null);
      setEmailAddress(text);
    },
    handleEmailAddressValidation: validateAddress,
    handleMessageChange,
    handleMessageValidation,
    handleSubmit: () => {
      if (outcome === 'sent') return;
      // A field is checked when it loses the focus, so the last one hasn't been checked yet.
      if ([validateAddress(), handleMessageValidation()].every(({ valid }) => valid)) runSave(send);
    },
    handleToastClose: () => {
      dispatch(setIsSendSuccessToastVisible(false));
      goBack();
    },
    hasFailed: outcome === 'failed',
    isSendSuccessToastVisible: isSendSuccessToastVisible && outcome === 'sent',
    isSubmitDisabled: busy || !isValid || emailAddress === '' || message === '',
  };
}
