/*
 * Lays a picture or a round icon beside a text; with a heading the two align at the top, without
 * one they are centred.
 */
import {Image, type ImageSource} from '#/platform/images';
import {Text, View} from '#/platform/views';
import {RoundIcon} from '../../design/round-icon';
import {look} from '../../orders/parts/look';
import {form} from './look';

interface NoteProps {
  /** One of the two. */
  picture?: ImageSource;
  icon?: string;
  /**
   * Width and height of the picture, or the size handed to the icon.
   */
  size?: number;
  /**
   * An empty string counts as no heading, for the text and for the alignment.
   */
  heading?: string;
  text: string;
}

/** A small picture beside an explanation. */
export const Note = ({picture, icon, size = 36, heading, text}: NoteProps) => (
  <View style={heading ? form.top : form.beside}>
    {picture === undefined ? null : <Image source={picture} fit="contain" style={{width: size, height: size}} />}
    {icon ? <RoundIcon name={icon} size={size} /> : null}
    <View style={form.facts}>
      {heading ? <Text style={look.strong}>{heading}</Text> : null}
      <Text style={form.paragraph}>{text}</Text>
    </View>
  </View>
);
