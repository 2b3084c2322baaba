import {type ComponentType, type ReactNode, useEffect, useState} from 'react';
import {Text} from '../views';
import {decodeEntities} from './entities';
import {stripTags} from './text';
import type {HtmlProps} from './types';

export type {HtmlElement, HtmlProps} from './types';
export {decodeEntities, stripTags};

let loaded: ComponentType<HtmlProps> | undefined;

function PlainText({html, baseStyle, maxLines, testID}: HtmlProps): ReactNode {
  return (
    <Text style={baseStyle} numberOfLines={maxLines} testID={testID}>
      {decodeEntities(stripTags(html.replace(/<\/(p|div|li|tr|h\d)>|<br\s*\/?>/gi, '\n'))).trim()}
    </Text>
  );
}

/** The renderer is large, and no first screen needs it. Where it cannot be fetched, the next text asks again. */
async function loadRenderer(): Promise<ComponentType<HtmlProps>> {
  try {
    loaded = (await import('./renderer')).default;
    return loaded;
  } catch (error) {
    console.warn('A text is shown without its formatting', error);
    return PlainText;
  }
}

/** Text with HTML in it, drawn as native views. Its scripts never run. */
export function Html(props: HtmlProps): ReactNode {
  const [Renderer, setRenderer] = useState(() => loaded);
  useEffect(() => {
    if (!Renderer) loadRenderer().then((view) => setRenderer(() => view));
  }, [Renderer]);
  return Renderer ? <Renderer {...props} /> : null;
}
