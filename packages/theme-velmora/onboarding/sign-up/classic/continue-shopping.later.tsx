/*
 * Reports a completed sign-up under both older event names and greets the customer as a new one.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {WelcomeView} from '../../welcome/welcome-view';
import {useOlderEvents} from './events';

export default function ContinueShopping({onAction}: BlockViewProps) {
  useOlderEvents('sign_up', 'Signup Completed');
  return <WelcomeView isExisting={false} onAction={onAction} />;
}
