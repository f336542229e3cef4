import { Alert } from 'react-native';

/** Asks a question in the system's own dialog. True for the confirming button, false for every other way out. */
export const showAlert = (message: string, cancelText: string, confirmText: string): Promise<boolean> =>
  new Promise((resolve) => {
    Alert.alert(
      '',
      message,
      [
        { onPress: () => resolve(false), style: 'cancel', text: cancelText },
        { onPress: () => resolve(true), text: confirmText },
      ],
      { cancelable: true, onDismiss: () => resolve(false) },
    );
  });
