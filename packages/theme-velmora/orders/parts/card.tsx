/*
 * Supplies the small building blocks of the order pages: titled cards, dividers, carets, icon
 * tiles and notes. They hold no state and draw what their props say, with shared styles from
 * `look` and colours from `ink`.
 */
import type {ReactNode} from 'react';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, View} from '#/platform/views';
import {spacing} from '../../design/tokens';
import {ink, look} from './look';

export const Divider = () => <View style={look.divider} />;

export const Card = ({title, children}: {title: string; children: ReactNode}) => (
  <View style={[look.card, look.inside]}>
    <Text accessibilityRole="header" style={look.heading}>
      {title}
    </Text>
    <Divider />
    {children}
  </View>
);

/** Points onwards, whichever way the language runs. */
export const Caret = ({size = 16, color = ink.link}: {size?: number; color?: string}) => <Chevron size={size} color={color} />;

export const IconTile = ({name, color, ground}: {name: string; color: string; ground: string}) => (
  <View style={[look.middle, styles.tile, {backgroundColor: ground}]}>
    <Icon name={name} size={20} color={color} />
  </View>
);

interface NoteProps {
  icon?: string;
  iconColor?: string;
  /** Without one, the note is framed. */
  ground?: string;
  /**
   * Left out, the text is not cut. The limit covers the children too, as they sit in the same text
   * element.
   */
  lines?: number;
  /** A button at its end. */
  end?: ReactNode;
  text: string;
  /** Follows the text in a style of its own. */
  children?: ReactNode;
}

/**
 * An empty `ground` counts as none and gives the frame, so a note has either a background or a
 * border.
 */
export const Note = ({icon = 'info', iconColor = ink.quiet, ground, lines, end, text, children}: NoteProps) => (
  <View style={[look.row, styles.note, ground ? {backgroundColor: ground} : styles.framed]}>
    <Icon name={icon} size={16} color={iconColor} />
    <Text numberOfLines={lines} style={[look.small, styles.noteText]}>
      {text}
      {children}
    </Text>
    {end}
  </View>
);

/**
 * The note's text starts from a width of 120 and grows. When icon, text and end do not fit side by
 * side, the row wraps instead of squeezing the text further.
 */
const styles = StyleSheet.create({
  tile: {width: 36, height: 36, borderRadius: 10},
  note: {flexWrap: 'wrap', paddingHorizontal: spacing.base, paddingVertical: 10, borderRadius: 10},
  noteText: {flexGrow: 1, flexBasis: 120, flexShrink: 1},
  framed: {borderWidth: 1, borderColor: ink.line},
});
