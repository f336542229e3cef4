import { HankenGrotesk_100Thin } from '@expo-google-fonts/hanken-grotesk/100Thin';
import { HankenGrotesk_100Thin_Italic } from '@expo-google-fonts/hanken-grotesk/100Thin_Italic';
import { HankenGrotesk_300Light } from '@expo-google-fonts/hanken-grotesk/300Light';
import { HankenGrotesk_300Light_Italic } from '@expo-google-fonts/hanken-grotesk/300Light_Italic';
import { HankenGrotesk_400Regular } from '@expo-google-fonts/hanken-grotesk/400Regular';
import { HankenGrotesk_400Regular_Italic } from '@expo-google-fonts/hanken-grotesk/400Regular_Italic';
import { HankenGrotesk_500Medium } from '@expo-google-fonts/hanken-grotesk/500Medium';
import { HankenGrotesk_500Medium_Italic } from '@expo-google-fonts/hanken-grotesk/500Medium_Italic';
import { HankenGrotesk_600SemiBold } from '@expo-google-fonts/hanken-grotesk/600SemiBold';
import { HankenGrotesk_600SemiBold_Italic } from '@expo-google-fonts/hanken-grotesk/600SemiBold_Italic';
import { HankenGrotesk_700Bold } from '@expo-google-fonts/hanken-grotesk/700Bold';
import { HankenGrotesk_700Bold_Italic } from '@expo-google-fonts/hanken-grotesk/700Bold_Italic';
import { HankenGrotesk_900Black } from '@expo-google-fonts/hanken-grotesk/900Black';
import { HankenGrotesk_900Black_Italic } from '@expo-google-fonts/hanken-grotesk/900Black_Italic';
import { loadAsync, useFonts } from 'expo-font';
import { useEffect } from 'react';

import { fontFamilies } from './theme';

// Every screen uses these four fonts, so the first one waits for them.
const FACES_IN_USE = {
  [fontFamilies.MetricRegular]: HankenGrotesk_400Regular,
  [fontFamilies.MetricMedium]: HankenGrotesk_500Medium,
  [fontFamilies.MetricSemibold]: HankenGrotesk_600SemiBold,
  [fontFamilies.MetricBold]: HankenGrotesk_700Bold,
};

const OTHER_FACES = {
  [fontFamilies.MetricThin]: HankenGrotesk_100Thin,
  [fontFamilies.MetricThinItalic]: HankenGrotesk_100Thin_Italic,
  [fontFamilies.MetricLight]: HankenGrotesk_300Light,
  [fontFamilies.MetricLightItalic]: HankenGrotesk_300Light_Italic,
  [fontFamilies.MetricRegularItalic]: HankenGrotesk_400Regular_Italic,
  [fontFamilies.MetricMediumItalic]: HankenGrotesk_500Medium_Italic,
  [fontFamilies.MetricSemiboldItalic]: HankenGrotesk_600SemiBold_Italic,
  [fontFamilies.MetricBoldItalic]: HankenGrotesk_700Bold_Italic,
  [fontFamilies.MetricBlack]: HankenGrotesk_900Black,
  [fontFamilies.MetricBlackItalic]: HankenGrotesk_900Black_Italic,
};

/** True once text can be drawn. A font that fails to load doesn't stop the application. */
export function useFontsReady(): boolean {
  const [areLoaded, error] = useFonts(FACES_IN_USE);
  useEffect(() => {
    // Loaded at once although nothing waits for them: each later font would make a browser redraw all text.
    loadAsync(OTHER_FACES).catch(() => undefined);
  }, []);
  return areLoaded || error !== null;
}
