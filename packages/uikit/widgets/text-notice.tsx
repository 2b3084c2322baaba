import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {TextNotice as Core} from '#/corvana-ui/notices/text-notice';
import {statusColor} from '../../corvana-ui/theme/tokens';
import {useTextLook} from '../primitives/use-text-look';
import {useCvThemeState} from '../theme/theme-provider';

/** A band in a colour of the theme, with a short message. */
export function TextNotice({attributes: {message, status}}: {attributes: {message?: string; status?: string}}) {
  const {color, fonts} = useCvThemeState();
  const isPale = status === 'grey' || status === 'warning';
  const text = useTextLook()('bodyParagraph', 'white', isPale ? color.dark : undefined);
  // The band chooses the size by the message's length.
  const look = {...text, style: {fontFamily: fonts.bodyParagraph.fontFamily}};
  return <Core attributes={{message: textOf(message), color: statusColor(status, color) ?? color.dark}} look={look} />;
}
