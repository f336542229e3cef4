import { useNavigation } from '@react-navigation/native';

/**
 * Closes only this screen. A second call, or one from a timer, does nothing if the screen is covered or already
 * closing.
 */
export function useGoBack(): () => void {
  const navigation = useNavigation();
  return () => {
    if (navigation.isFocused()) navigation.goBack();
  };
}
