import { COMPANY_EMAIL_VALIDATION_ERROR_CODES as CODES } from '@/core/enums';
import { VALID_EMAIL_FORMAT_REGEX, VALID_VALIDATION, type ValidationResult } from '@/core/values/validators';

/** An entry in a company's list of email domains that allows every address. */
export const ALLOW_ALL_EMAILS = '*.*';

const invalid = (errorMessage: string): ValidationResult => ({ errorMessage, valid: false });

const MALFORMED = invalid('Must be a valid email format.');

interface CompanyEmailAddress {
  companyEmailDomains: string[];
  emailAddress: string;
  required: boolean;
}

export function validateCompanyEmailAddress({
  companyEmailDomains,
  emailAddress,
  required,
}: CompanyEmailAddress): ValidationResult {
  const address = emailAddress.trim();
  if (address === '') return required ? invalid('Email cannot be empty') : VALID_VALIDATION;
  if (/[,;]/.test(address)) return invalid('Only one email supported.');
  if (!VALID_EMAIL_FORMAT_REGEX.test(address)) return MALFORMED;
  return companyEmailDomains.some((domain) => domain === ALLOW_ALL_EMAILS || address.endsWith(`@${domain}`))
    ? VALID_VALIDATION
    : invalid('Must be a valid work email domain. Please contact Orvane Support if there is an issue.');
}

export function validateCompanyEmailAddressFromErrorCode(code: string | null): ValidationResult {
  switch (code) {
    case CODES.existingUser:
      return invalid('This user is already registered');
    case CODES.invalidDomain:
      return invalid("Must be a valid work email domain. Please contact Orvane Support if there's an issue.");
    case CODES.malformed:
      return MALFORMED;
    default:
      return VALID_VALIDATION;
  }
}
