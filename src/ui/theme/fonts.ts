import { HankenGrotesk_400Regular } from '@expo-google-fonts/hanken-grotesk/400Regular';
import { HankenGrotesk_400Regular_Italic } from '@expo-google-fonts/hanken-grotesk/400Regular_Italic';
import { HankenGrotesk_500Medium } from '@expo-google-fonts/hanken-grotesk/500Medium';
import { HankenGrotesk_500Medium_Italic } from '@expo-google-fonts/hanken-grotesk/500Medium_Italic';
import { HankenGrotesk_600SemiBold } from '@expo-google-fonts/hanken-grotesk/600SemiBold';
import { HankenGrotesk_600SemiBold_Italic } from '@expo-google-fonts/hanken-grotesk/600SemiBold_Italic';
import { HankenGrotesk_700Bold } from '@expo-google-fonts/hanken-grotesk/700Bold';
import { HankenGrotesk_700Bold_Italic } from '@expo-google-fonts/hanken-grotesk/700Bold_Italic';
import { loadAsync, useFonts } from 'expo-font';
import { useEffect } from 'react';

import { isIos } from './sizing';
import { fontFamilies } from './theme';

// Every screen uses these four fonts, so the first one waits for them.
const FACES_IN_USE = {
  [fontFamilies.MetricRegular]: HankenGrotesk_400Regular,
  [fontFamilies.MetricMedium]: HankenGrotesk_500Medium,
  [fontFamilies.MetricSemibold]: HankenGrotesk_600SemiBold,
  [fontFamilies.MetricBold]: HankenGrotesk_700Bold,
};

// The theme also names these fonts, which the first screen doesn't need.
const OTHER_FACES = {
  [fontFamilies.MetricRegularItalic]: HankenGrotesk_400Regular_Italic,
  [fontFamilies.MetricMediumItalic]: HankenGrotesk_500Medium_Italic,
  [fontFamilies.MetricSemiboldItalic]: HankenGrotesk_600SemiBold_Italic,
  [fontFamilies.MetricBoldItalic]: HankenGrotesk_700Bold_Italic,
};

/** The regular font for native views of other libraries. On iOS they need the name that is stored in the font file. */
export const nativeFontFamily = isIos() ? 'HankenGrotesk-Regular' : fontFamilies.MetricRegular;

/** True once text can be drawn. A font that fails to load doesn't stop the application. */
export function useFontsReady(): boolean {
  const [areLoaded, error] = useFonts(FACES_IN_USE);
  useEffect(() => {
    // Load them now, although nothing waits for them: a browser redraws all text whenever another font arrives.
    loadAsync(OTHER_FACES).catch(() => undefined);
  }, []);
  return areLoaded || error !== null;
}
