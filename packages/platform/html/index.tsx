import type {ReactNode} from 'react';
import {laterView} from '../later';
import {Text} from '../views';
import {decodeEntities} from './entities';
import {stripTags} from './text';
import type {HtmlProps} from './types';

export type {HtmlElement, HtmlProps} from './types';
export {decodeEntities, stripTags};

function PlainText({html, baseStyle, maxLines, testID}: HtmlProps): ReactNode {
  return (
    <Text style={baseStyle} numberOfLines={maxLines} testID={testID}>
      {decodeEntities(stripTags(html.replace(/<\/(p|div|li|tr|h\d)>|<br\s*\/?>/gi, '\n'))).trim()}
    </Text>
  );
}

/**
 * Text with HTML in it, drawn as native views. Its scripts never run. The renderer is large and few pages need it, so it
 * has a script of its own.
 */
export const Html = laterView<HtmlProps>(() => import('./renderer'), {fallback: PlainText});
