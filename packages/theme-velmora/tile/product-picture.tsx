import {useState} from 'react';
import {Icon} from '#/platform/icons';
import {Image, type ImageProps} from '#/platform/images';
import {StyleSheet, View} from '#/platform/views';
import {getOptimizedImageUrl} from '../design/optimized-image';
import {color} from '../design/tokens';

type ProductPictureProps = Pick<ImageProps, 'fit' | 'style'> & {url: string | null | undefined};

/** A sign stands in for a picture that is missing or does not come. */
export function ProductPicture({url, fit = 'contain', style}: ProductPictureProps) {
  const [failed, setFailed] = useState<string>();
  if (url && url !== failed) {
    const source = getOptimizedImageUrl(url, 'collection');
    return <Image source={source} recyclingKey={url} fit={fit} onError={() => setFailed(url)} style={style} />;
  }
  return (
    <View style={[style, styles.missing]}>
      <Icon name="image" size={28} color={color.grey_border} />
    </View>
  );
}

const styles = StyleSheet.create({missing: {alignItems: 'center', justifyContent: 'center', backgroundColor: color.light_grey}});
