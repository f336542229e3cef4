import { useNavigation } from '@react-navigation/native';

/** Closes this screen and no other: a second call, or a timer's, may find it covered or on its way out. */
export function useGoBack(): () => void {
  const navigation = useNavigation();
  return () => {
    if (navigation.isFocused()) navigation.goBack();
  };
}
