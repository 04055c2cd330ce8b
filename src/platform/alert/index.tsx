import { Alert } from 'react-native';

export type TAlertButton = {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
};

/** Shows the system's alert. Without buttons it has one that closes it. */
export function showAlert(title: string, message?: string, buttons?: TAlertButton[]): void {
  Alert.alert(title, message, buttons);
}

/** Draws the alerts where the system has none; mounted once, above everything else. */
export const AlertHost = () => null;
