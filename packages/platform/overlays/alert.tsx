import {Alert, Platform} from 'react-native';
import {isUnseen, untilSeen} from '../app/in-front';

export function showAlert(...alert: Parameters<typeof Alert.alert>): void {
  // Android forgets an alert that is asked for while the app is in the background.
  if (Platform.OS === 'android' && isUnseen()) untilSeen().then(() => Alert.alert(...alert));
  else Alert.alert(...alert);
}
