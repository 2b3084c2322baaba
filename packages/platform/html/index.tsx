import type {ReactNode} from 'react';
import {laterView} from '../later';
import {Text, View} from '../views';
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

const Formatted = laterView<HtmlProps>(() => import('./renderer'), {standIn: PlainText});

const hasNothingToFormat = ({html, maxLines, onLines}: HtmlProps) =>
  /\S/.test(html) && !/[<&]/.test(html) && !maxLines && !onLines;

/**
 * Text with HTML in it, drawn as native views. Its scripts never run. The renderer is large, so it has a script of its own,
 * and many texts do without it.
 */
export function Html(props: HtmlProps): ReactNode {
  if (!hasNothingToFormat(props)) return <Formatted {...props} />;
  return (
    <View testID={props.testID}>
      <Text style={props.baseStyle}>{props.html.replace(/[ \t\r\n]+/g, ' ').replace(/^ | $/g, '')}</Text>
    </View>
  );
}
