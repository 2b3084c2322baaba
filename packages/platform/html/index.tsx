import type {ReactNode} from 'react';
import {laterView} from '../later';
import {Text, View} from '../views';
import {decodeEntities} from './entities';
import {foldOf} from './fold';
import {stripTags, stripUnseen} from './text';
import type {HtmlProps} from './types';

export type {HtmlElement, HtmlProps} from './types';
export {decodeEntities, stripTags};

/** Lines end where elements do, not where the source has a new line. */
const LINE_ENDS = /(?: ?<\/(?:p|div|li|tr|h\d)>)+ ?| ?<br ?\/?> ?/gi;

const textOf = (html: string) => decodeEntities(stripTags(html.replace(/\s+/g, ' ').replace(LINE_ENDS, '\n'))).trim();

/** Paragraphs and lists have as much room around them as in the renderer, or what lies below would move once that is there. */
function PlainText({html, baseStyle, tagStyles, maxLines, testID}: HtmlProps): ReactNode {
  function draw(part: string, place: number) {
    const text = textOf(part);
    const tag = /^<(p|[uo]l)\b/i.exec(part)?.[1]?.toLowerCase();
    const room = tag && {margin: baseStyle?.fontSize ?? 14, marginHorizontal: 0, ...tagStyles?.[tag]};
    return text ? (
      <Text key={place} style={[baseStyle, room]}>
        {text}
      </Text>
    ) : null;
  }
  const parts = stripUnseen(html).split(/(?=<(?:p|[uo]l)\b)/i);
  return (
    <View testID={testID} style={foldOf({maxLines, baseStyle})}>
      {parts.map(draw)}
    </View>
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
