/*
 * Turns a text with bold marks into nested pieces of Text, without drawing the marks themselves.
 */
import {Text, type TextProps} from '#/platform/views';
import {look} from '../look';

/** The pieces of a text in which the backend has marked words with "<b>" and "</b>". */
export function parseBoldText(text: unknown): {text: string; isBold: boolean}[] {
  if (typeof text !== 'string') {
    console.warn('Invalid text input for parseBoldText:', text);
    return [];
  }
  // The brackets in the pattern keep the marks in the list, where the next step needs them:
  // "<b>2</b> parcels" gives a bold "2" and a plain " parcels".
  const pieces = text.split(/(<\/?b>)/).filter(Boolean);
  return pieces.flatMap((piece, place) => (/^<\/?b>$/.test(piece) ? [] : [{text: piece, isBold: pieces[place - 1] === '<b>'}]));
}

export function BoldText({text, ending, ...props}: TextProps & {text: unknown; ending?: string}) {
  return (
    <Text {...props}>
      {parseBoldText(text).map((piece, place) => (
        <Text key={place} style={piece.isBold && look.bold}>
          {piece.text}
        </Text>
      ))}
      {ending}
    </Text>
  );
}
