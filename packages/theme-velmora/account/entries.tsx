/** One entry of the account page's list, and one of its row of buttons. */
import type {ReactElement} from 'react';
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../design/face';
import {color, spacing} from '../design/tokens';

/** The address of a picture, or an icon that comes with the app. */
type Picture = string | ReactElement | undefined;

export const ICON_COLOR = '#4A4A4A';
const GREY = '#928E8E';
const DISC = '#EDEDED';

/**
 * An element is drawn as it is and brings its own size; `size` applies only to an address. An
 * empty address draws no image, so `Image` never gets an empty source and the bare disc keeps the
 * room.
 */
function Disc({img, size, backgroundColor = DISC}: {img: Picture; size: number; backgroundColor?: string}) {
  return (
    <View style={[styles.disc, {backgroundColor}]}>
      {typeof img !== 'string' ? img : img ? <Image source={img} fit="contain" style={{width: size, height: size}} /> : null}
    </View>
  );
}

export function Tile({title, subTitle, img}: {title?: string; subTitle?: string; img: Picture}) {
  return (
    <View style={styles.tile}>
      <View style={styles.words}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.small}>{subTitle}</Text>
      </View>
      <Disc img={img} size={20} />
    </View>
  );
}

/**
 * `backgroundColor` does two things: it fills the disc and turns the label orange. Left out, it
 * reaches `Disc` as undefined, so the default grey applies there and the label stays grey.
 */
export function MenuButton({title, img, backgroundColor}: {title: string; img: Picture; backgroundColor?: string}) {
  return (
    <View style={styles.button}>
      <Disc img={img} size={16} backgroundColor={backgroundColor} />
      <Text style={[styles.small, styles.label, backgroundColor ? styles.marked : null]}>{title}</Text>
    </View>
  );
}

/**
 * The order decides here: each `fontSize` follows the spread of `face` and replaces its size. In
 * the button, `marked` comes after `small` for the same reason, as its colour must win.
 */
const styles = StyleSheet.create({
  disc: {width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center'},
  tile: {flexDirection: 'row', alignItems: 'center', gap: spacing.base, paddingVertical: 10},
  words: {flex: 1, gap: spacing.nano},
  title: {...face('book', 'md'), fontSize: 16, fontWeight: '400'},
  small: {...face('book', 'mini', GREY), fontSize: 12},
  button: {alignItems: 'center', gap: spacing.mini},
  label: {textAlign: 'center'},
  marked: {color: color.orange_text},
});
