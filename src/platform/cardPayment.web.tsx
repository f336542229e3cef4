import { useEffect, useState } from 'react';
import { StyleSheet, TextInput, useWindowDimensions, View } from 'react-native';

import type { CardFieldProps, CardToken } from './cardPayment';

/**
 * The payment library doesn't run in browsers, which are only used for development. This field validates a card as the
 * library does and gives tokens that only the local backend accepts. Card data is neither sent nor kept.
 */

/** The payment service's test cards, with the word by which the local backend recognises each refusal. */
const REFUSED: Record<string, string> = {
  '4000000000000002': 'declined',
  '4000000000000069': 'expired',
  '4000000000000127': 'cvc',
  '4000000000000036': 'zip',
};
/** This card doesn't even get a token. */
const FAILING = '4000000000000119';

interface TypedCard {
  number: string;
  /** "MM/YY" */
  expiry: string;
  cvc: string;
}

const noCard: TypedCard = { cvc: '', expiry: '', number: '' };

// Kept outside the view, as the library does, so that the token can be created from anywhere.
let card = noCard;

const BRANDS: [RegExp, string][] = [
  [/^4/, 'Visa'],
  [/^(5[1-5]|2[2-7])/, 'MasterCard'],
  [/^3[47]/, 'AmericanExpress'],
  [/^6/, 'Discover'],
];

const getBrand = (number: string) => BRANDS.find(([start]) => start.test(number))?.[1] ?? 'Unknown';

/** The Luhn check: with a valid last digit this sum is a multiple of ten. */
function isNumberRight(number: string): boolean {
  const sum = Array.from(number, Number)
    .reverse()
    .reduce((total, digit, index) => {
      const value = digit * (index % 2 === 0 ? 1 : 2);
      return total + (value > 9 ? value - 9 : value);
    }, 0);
  return sum % 10 === 0;
}

function getExpiry(expiry: string) {
  const [month = NaN, year = NaN] = expiry.split('/').map(Number);
  return { month, year: 2000 + year };
}

function isExpiryRight(expiry: string): boolean {
  const { month, year } = getExpiry(expiry);
  // Cards are valid until the end of their month.
  return month >= 1 && month <= 12 && new Date(year, month) > new Date();
}

/** For each part: whether it is complete, and whether it is valid. */
function check({ cvc, expiry, number }: TypedCard) {
  const isAmerican = getBrand(number) === 'AmericanExpress';
  return {
    cvc: { isFull: cvc.length === (isAmerican ? 4 : 3), isRight: true },
    expiry: { isFull: expiry.length === 5, isRight: isExpiryRight(expiry) },
    number: { isFull: number.length === (isAmerican ? 15 : 16), isRight: isNumberRight(number) },
  };
}

const digitsOf = (text: string, count: number) => text.replace(/\D/g, '').slice(0, count);
const inGroups = (number: string) => number.replace(/(\d{4})(?=\d)/g, '$1 ');
const withSlash = (digits: string) => digits.replace(/^(\d\d)(?=\d)/, '$1/');

export function CardField({ onChange, look, placeholders, style }: CardFieldProps) {
  const [typed, setTyped] = useState(noCard);
  useEffect(
    () => () => {
      card = noCard;
    },
    [],
  );
  const checks = check(typed);
  // All three have to fit into one line.
  const fontSize = look.fontSize - (useWindowDimensions().width > 350 ? 2 : 5);
  const change = (part: Partial<TypedCard>) => {
    card = { ...typed, ...part };
    setTyped(card);
    const parts = Object.values(check(card));
    onChange({
      isComplete: parts.every(({ isFull, isRight }) => isFull && isRight),
      isInvalid: parts.some(({ isFull, isRight }) => isFull && !isRight),
    });
  };
  const getField = (part: keyof TypedCard) => ({
    inputMode: 'numeric' as const,
    placeholderTextColor: look.placeholderColor,
    style: [
      WIDTHS[part] ? { width: WIDTHS[part] * fontSize } : styles.number,
      { fontFamily: look.fontFamily, fontSize },
      { color: checks[part].isFull && !checks[part].isRight ? look.errorColor : look.color },
    ],
  });
  return (
    <View style={[styles.row, style]}>
      <TextInput
        {...getField('number')}
        accessibilityLabel="Card number"
        autoComplete="cc-number"
        onChangeText={(text) => change({ number: digitsOf(text, 16) })}
        placeholder={placeholders?.number ?? '4242 4242 4242 4242'}
        value={inGroups(typed.number)}
      />
      <TextInput
        {...getField('expiry')}
        accessibilityLabel="Expiry date"
        autoComplete="cc-exp"
        onChangeText={(text) => change({ expiry: withSlash(digitsOf(text, 4)) })}
        placeholder={placeholders?.expiration ?? 'MM/YY'}
        value={typed.expiry}
      />
      <TextInput
        {...getField('cvc')}
        accessibilityLabel="Security code"
        autoComplete="cc-csc"
        onChangeText={(text) => change({ cvc: digitsOf(text, 4) })}
        placeholder={placeholders?.cvc ?? 'CVC'}
        value={typed.cvc}
      />
    </View>
  );
}

export async function createCardToken(): Promise<CardToken> {
  const { expiry, number } = card;
  if (number === FAILING) {
    throw Object.assign(new Error('The card could not be processed'), { code: 'processing_error' });
  }
  const brand = getBrand(number);
  const { month, year } = getExpiry(expiry);
  return {
    card: { brand, country: 'US', expMonth: month, expYear: year, id: 'card_test', last4: number.slice(-4) },
    id: `tok_${REFUSED[number] ?? brand.toLowerCase()}`,
  };
}

/** Widths in font sizes. The number takes the rest. */
const WIDTHS: Partial<Record<keyof TypedCard, number>> = { cvc: 2.2, expiry: 3.4 };

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  number: { flex: 1, minWidth: 0 },
});
