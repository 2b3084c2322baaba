/*
 * Draws a sign-in row whose spinner follows a value of the page, the one that whileLoading
 * switches on and off.
 */
import {usePageValue} from '#/corvana-core/state/page-value';
import type {BlockViewProps} from '#/corvana-core/types';
import {ActionBar, type ActionBarAttributes} from '#/corvana-ui/rows/action-bar';

type SocialRowProps = Pick<BlockViewProps, 'onAction'> & {look: ActionBarAttributes; loadingKey: string};

export function SocialRow({look, loadingKey, onAction}: SocialRowProps) {
  // A flag that was not set yet reads as false.
  const loading = usePageValue((state) => Boolean(state[loadingKey]));
  // `loading` comes after the look, which may carry a fixed value of its own.
  return <ActionBar attributes={{...look, loading}} onAction={onAction} />;
}
