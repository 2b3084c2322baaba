import {laterView} from '#/platform/later';
import type {AuthenticityReturnModalProps} from './authenticity-modal.later';

/** What the certificate and the return policy say, over the page. */
export const AuthenticityReturnModal = laterView<AuthenticityReturnModalProps>(() => import('./authenticity-modal.later'), {
  standIn: () => null,
});
