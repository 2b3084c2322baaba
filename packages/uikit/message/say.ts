import type {OnAction} from '#/corvana-core/types';
import {t} from '#/corvana-screens/texts/translations';

/** Shows a text in the shopper's language. */
export const say = (onAction: OnAction | undefined, text: string) =>
  onAction?.({action: 'SHOW_MESSAGE', params: {title: t(text)}});
