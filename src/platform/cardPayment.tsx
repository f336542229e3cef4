import { CardField as KitField, createToken, initStripe } from '@stripe/stripe-react-native';
import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

/** What the field reports about the card being typed. The card itself stays in the payment library. */
export interface CardEntry {
  isComplete: boolean;
  /** Whether one part, such as the number, is complete but invalid. */
  isInvalid: boolean;
}

/** Represents a card at the payment service. */
export interface CardToken {
  id: string;
  card: {
    id: string;
    brand: string;
    country: string;
    expMonth: number;
    expYear: number;
    last4: string;
  };
}

export interface CardFieldProps {
  /** The operator's key at the payment service. */
  publishableKey: string;
  onChange: (entry: CardEntry) => void;
  look: {
    color: string;
    errorColor: string;
    fontFamily: string;
    fontSize: number;
    placeholderColor: string;
  };
  placeholders?: { number: string; expiration: string; cvc: string };
  style?: StyleProp<ViewStyle>;
  /** Shown instead of the field when the payment service can't be used. */
  unavailable: ReactNode;
}

/** Number, expiry and security code of one card. Only one such field may be mounted at a time. */
export function CardField({
  publishableKey,
  onChange,
  look,
  placeholders,
  style,
  unavailable,
}: CardFieldProps) {
  const kit = useKit(publishableKey);
  return (
    <View style={style}>
      {kit === 'unavailable' && unavailable}
      {kit === 'ready' && (
        <KitField
          cardStyle={{
            backgroundColor: '#FFFFFF',
            borderWidth: 0,
            fontFamily: look.fontFamily,
            fontSize: look.fontSize,
            placeholderColor: look.placeholderColor,
            textColor: look.color,
            textErrorColor: look.errorColor,
          }}
          onCardChange={({ complete, validCVC, validExpiryDate, validNumber }) => {
            const states: string[] = [validCVC, validExpiryDate, validNumber];
            onChange({ isComplete: complete, isInvalid: states.includes('Invalid') });
          }}
          placeholders={placeholders ?? { number: '4242 4242 4242 4242' }}
          postalCodeEnabled={false}
          style={{ flex: 1 }}
        />
      )}
    </View>
  );
}

/** The library can't draw its field without the key. */
function useKit(publishableKey: string) {
  const [state, setState] = useState<'starting' | 'ready' | 'unavailable'>('starting');
  useEffect(() => {
    if (!publishableKey) return undefined;
    let isGone = false;
    const settle = (outcome: 'ready' | 'unavailable') => !isGone && setState(outcome);
    initStripe({ publishableKey }).then(
      () => settle('ready'),
      () => settle('unavailable'),
    );
    return () => {
      isGone = true;
    };
  }, [publishableKey]);
  return publishableKey ? state : 'unavailable';
}

/** Creates a token for the card in the field. Throws the payment service's refusal with its `code`. */
export async function createCardToken(): Promise<CardToken> {
  const { error, token } = await createToken({ type: 'Card' });
  if (error) throw Object.assign(new Error(error.message), { code: error.stripeErrorCode ?? error.code });
  if (!token?.card) throw new Error('The payment service gave no token');
  return { card: token.card, id: token.id };
}
