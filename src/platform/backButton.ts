import { BackHandler } from 'react-native';

/** Gives the presses of Android's back button to `listener` alone. Returns the function that ends this. */
export function onBackButton(listener: () => void): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    listener();
    return true;
  });
  return () => subscription.remove();
}
