import {type ReactNode, useMemo} from 'react';
import {useTexts} from '#/corvana-screens/texts/translations';
import {decodeEntities, stripTags} from '#/platform/html';

type Translate = (text: string) => string;

/** A text is its own translation key, except one with a colon: those are times, addresses and "name: value" lines. */
function shownText(text: string, t: Translate, strip = false): string {
  let shown = text;
  try {
    if (text.includes('&')) shown = decodeEntities(text);
    if (!text.includes(':')) shown = t(shown);
  } catch (error) {
    console.log(error, 'Error');
  }
  return strip ? stripTags(shown) : shown;
}

/** What a text view draws for its children. The texts of a list are translated one by one, with a blank after each. */
export function useShownContent(children: ReactNode, strip = false): ReactNode {
  const {t} = useTexts();
  return useMemo(() => {
    if (typeof children === 'string') return shownText(children, t, strip);
    if (!Array.isArray(children)) return children;
    return children.map((item: ReactNode) => (typeof item === 'string' ? `${t(item.trim())} ` : item));
  }, [children, t, strip]);
}
