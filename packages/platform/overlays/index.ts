export {showAlert} from './alert';
export {Modal} from './modal';
export {Passage} from './passage';
export {OverlayRoot} from './root';
export {Sheet} from './sheet';
export {showSnackbar, useMessagesAbove, withdrawSnackbar} from './snackbar';
export type {AlertButton, AlertOptions, ModalProps, OverlayProps, SheetProps, SnackbarMessage} from './types';
