import {Dialog} from '../sheets/dialog';
import {useAlertStore} from './alert-store';

export {useAlertStore};

/** Draws the app's alert dialog over whatever is on screen. Its buttons leave it open: their handlers close it. */
export function ModalAlertProvider() {
  const {alertShown, alterDataState, hide} = useAlertStore();
  return <Dialog {...alterDataState} visible={alertShown} onClose={hide} />;
}
