import {Alert, Platform} from 'react-native';
import {onAppState} from '../app';
import {untilSeen} from '../app/in-front';
import {inTurns} from '../state/turns';
import type {AlertButton, AlertOptions} from './types';

const inTurn = inTurns();

/** Ends with the answer, or when the app is left: of an alert that Android had no time to show, nobody would hear again. */
function untilAnswered(title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions): Promise<void> {
  return new Promise((end) => {
    const stop = onAppState(() => {
      stop();
      end();
    });
    const answers = (buttons?.length ? buttons : [{text: 'OK'}]).map((button: AlertButton) => ({
      ...button,
      onPress() {
        end();
        button.onPress?.();
      },
    }));
    Alert.alert(title, message, answers, {...options, onDismiss: end});
  });
}

/** Android forgets an alert that is asked for while the app is unseen, and a second one would take the place of the first. */
export function showAlert(...alert: Parameters<typeof untilAnswered>): void {
  if (Platform.OS !== 'android') Alert.alert(...alert);
  else inTurn(() => untilSeen().then(() => untilAnswered(...alert)));
}
