import type {ComponentProps} from 'react';
import {TextList as Core} from '#/corvana-ui/rows/text-list';
import {useTextLook} from '../primitives/use-text-look';

/** Lines and gaps are the same in both sets of components. */
export {Divider, Spacer} from '#/corvana-ui/rows/spacing';

/** One point of a list. */
export function TextList({attributes}: Pick<ComponentProps<typeof Core>, 'attributes'>) {
  return <Core attributes={attributes} look={useTextLook()('bodyParagraph')} />;
}
