/** The result of validating a field; `errorMessage` is shown under it. */
export interface ValidationResult {
  readonly valid: boolean;
  readonly errorMessage: string;
}

export const VALID_VALIDATION: ValidationResult = Object.freeze({ errorMessage: '', valid: true });

export const MIN_NAME_CHAR_COUNT = 2;

// A name with dots between its parts or anything in quotes, then a domain or a numeric address in brackets.
export const VALID_EMAIL_FORMAT_REGEX =
  /^(?:[^\s@"<>()[\]\\.,;:]+(?:\.[^\s@"<>()[\]\\.,;:]+)*|".+")@(?:\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-z\d-]+\.)+[a-z]{2,})$/i;

/** The rule for a new password, which the fields also show before there is an error. */
export const PASSWORD_RULE =
  'Password must contain a number and at least one of the signs !@#$%^&* (only these are allowed), with a length of 8 to 50.';

const PASSWORD = /^(?=.*\d)(?=.*[!@#$%^&*])[a-z\d!@#$%^&*]{8,50}$/i;

const check = (valid: boolean, errorMessage: string): ValidationResult =>
  valid ? VALID_VALIDATION : { errorMessage, valid: false };

const withoutBlanks = (text: string) => text.replace(/\s/g, '');

export const validateName = (name: string) =>
  check(
    withoutBlanks(name).length >= MIN_NAME_CHAR_COUNT,
    `Name must be at least ${MIN_NAME_CHAR_COUNT} non space characters.`,
  );

export const validateEmail = (address: string) =>
  check(VALID_EMAIL_FORMAT_REGEX.test(address.trim()), 'Valid email is required.');

export const validateCompanyCode = (code: string) =>
  check(withoutBlanks(code) !== '', 'Valid invite code is required');

export const validatePassword = (password: string) =>
  check(withoutBlanks(password) !== '', 'Password is required');

export function validateConfirmPassword(confirmation: string, password: string): ValidationResult {
  const present = validatePassword(confirmation);
  return present.valid ? check(confirmation === password, 'The passwords do not match.') : present;
}

export const validatePasswordWithRegex = (password: string) => check(PASSWORD.test(password), PASSWORD_RULE);
