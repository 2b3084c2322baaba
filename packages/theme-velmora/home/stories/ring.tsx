import {memo} from 'react';
import {sameData} from '#/corvana-core/data-sources/kept';
import {Image} from '#/platform/images';
import {Gradient, StyleSheet, View} from '#/platform/views';
import {color} from '../../design/tokens';

interface Props {
  picture: string | undefined;
  colors: string[];
  /** The diameters of the coloured ring, of the white one and of the picture. */
  sizes: [number, number, number];
}

const round = (size: number) => ({width: size, height: size, borderRadius: size / 2});

/** The row is drawn again when the device tells which stories were seen; most rings stay as they are. */
export const Ring = memo(function Ring({picture, colors, sizes: [outer, white, inner]}: Props) {
  return (
    <Gradient colors={colors} from={[0, 0]} to={[1, 0]} style={[styles.centred, round(outer)]}>
      <View style={[styles.centred, round(white), {backgroundColor: color.white}]}>
        <Image source={picture ?? ''} style={round(inner)} />
      </View>
    </Gradient>
  );
}, sameData);

const styles = StyleSheet.create({centred: {alignItems: 'center', justifyContent: 'center'}});
