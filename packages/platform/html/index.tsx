import {lazy, type ReactNode, Suspense} from 'react';
import type {HtmlProps} from './types';

export {decodeEntities, stripTags} from './text';
export type {HtmlElement, HtmlProps} from './types';

/** The renderer is large, and no first screen needs it. */
const Renderer = lazy(() => import('./renderer'));

/** Text with HTML in it, drawn as native views. Its scripts never run. */
export function Html(props: HtmlProps): ReactNode {
  return (
    <Suspense fallback={null}>
      <Renderer {...props} />
    </Suspense>
  );
}
