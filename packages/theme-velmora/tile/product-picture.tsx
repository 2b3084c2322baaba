import {useState} from 'react';
import {Icon} from '#/platform/icons';
import {Image, type ImageProps} from '#/platform/images';
import {StyleSheet} from '#/platform/views';
import {getOptimizedImageUrl} from '../design/optimized-image';
import {color} from '../design/tokens';

type ProductPictureProps = Pick<ImageProps, 'fit' | 'style'> & {url: string | null | undefined};

/** A sign stands in for a picture that is missing or has not come. One that comes late, as after a time without network, takes its place. */
export function ProductPicture({url, fit = 'contain', style}: ProductPictureProps) {
  const [failed, setFailed] = useState<string | null>();
  const isMissing = !url || url === failed;
  return (
    <Image
      source={url ? getOptimizedImageUrl(url, 'collection') : ''}
      recyclingKey={url ?? undefined}
      fit={fit}
      onError={() => setFailed(url)}
      onLoad={isMissing ? () => setFailed(null) : undefined}
      style={[style, isMissing && styles.missing]}
    >
      {isMissing && <Icon name="image" size={28} color={color.grey_border} />}
    </Image>
  );
}

const styles = StyleSheet.create({missing: {alignItems: 'center', justifyContent: 'center', backgroundColor: color.light_grey}});
