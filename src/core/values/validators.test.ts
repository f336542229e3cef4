import {
  VALID_VALIDATION,
  validateCompanyCode,
  validateConfirmPassword,
  validateEmail,
  validateName,
  validatePassword,
  validatePasswordWithRegex,
} from './validators';

it.each([
  [validateName, ['  a b ', 'Zoë'], ['a', ' \t  '], 'Name must be at least 2 non space characters.'],
  [
    validateEmail,
    [
      ' ada@example.com ',
      'ada.b+c@mail.example.co.uk',
      '"ada lovelace"@example.com',
      'ada@[10.0.0.999]',
      "o'neil@ex-ample.com",
    ],
    [
      '',
      'ada@example',
      'a..b@example.com',
      '.a@example.com',
      'a@b@example.com',
      'a b@example.com',
      'a@example.c',
    ],
    'Valid email is required.',
  ],
  [validateCompanyCode, ['X1'], ['', ' \t'], 'Valid invite code is required'],
  [validatePassword, [' x '], ['', '  '], 'Password is required'],
  [
    validatePasswordWithRegex,
    ['abcdefg1!', '12345678!'],
    ['abcdefgh1', 'abcdefgh!', 'abc defg1!', 'Sunny-days7!', 'abcde1!', `1!${'a'.repeat(49)}`],
    'Password must contain a number and at least one of the signs !@#$%^&* (only these are allowed), with a length of 8 to 50.',
  ],
])('%p', (validate, passing, failing, errorMessage) => {
  for (const text of passing) expect(validate(text)).toBe(VALID_VALIDATION);
  for (const text of failing)
    expect({ text, ...validate(text) }).toEqual({ text, valid: false, errorMessage });
});

it.each([
  [' ', 'x', 'Password is required'],
  ['abc', 'abd', 'The passwords do not match.'],
  ['abc', 'ABC', 'The passwords do not match.'],
  ['abc', 'abc', ''],
])('confirms "%s" against "%s"', (confirmation, password, errorMessage) => {
  expect(validateConfirmPassword(confirmation, password)).toEqual({ valid: !errorMessage, errorMessage });
});
