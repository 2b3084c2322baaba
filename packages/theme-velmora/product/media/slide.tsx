/*
 * Draws one gallery entry as a picture that can be pressed or as a video. Slide sorts out the kind
 * of entry and VideoSlide handles playback, which needs both the pager's word and a focused
 * screen.
 */
import {memo} from 'react';
import type {MediaEntry} from '#/commerce/product/gallery/gallery-images';
import {useWindowSize} from '#/platform/device';
import {useIsFocused} from '#/platform/navigation';
import {Video, type VideoProps} from '#/platform/video';
import {StyleSheet, View} from '#/platform/views';
import {addressOf, ImageItem, sized} from '#/shopify-core-theme/product-page/gallery/swiper';
import {getOptimizedImageUrl} from '../../design/optimized-image';
import {type GalleryEntry, isMediaItem} from './entries';

interface SlideProps {
  entry: GalleryEntry;
  /** A video plays only while it is seen. */
  isPlaying: boolean;
  player?: Pick<VideoProps, 'muted' | 'volume' | 'retries'>;
  onPicture(entry: GalleryEntry): void;
}

const forPage = (url: string | undefined) => getOptimizedImageUrl(url, 'pdp');

/** One page of a gallery. */
export const Slide = memo(function Slide({entry, onPicture, ...playing}: SlideProps) {
  const picture = (url: string | undefined) => <ImageItem uri={forPage(url)} onPress={() => onPicture(entry)} />;
  // Plain entries carry their own addresses; media items hold theirs inside a node, whose content
  // type decides below. Types other than image and video draw nothing.
  if (!isMediaItem(entry)) return picture(addressOf(entry, 'thumbnail'));
  const {node} = entry;
  if (node.mediaContentType === 'IMAGE') return picture(sized(node.image?.originalSrc));
  return node.mediaContentType === 'VIDEO' ? <VideoSlide node={node} {...playing} /> : null;
});

function VideoSlide({node, isPlaying, player}: MediaEntry & Pick<SlideProps, 'isPlaying' | 'player'>) {
  const isPageShown = useIsFocused();
  const screen = useWindowSize();
  // Takes the last source listed; with none, url is undefined and nothing is drawn. The height
  // keeps the video's proportions: 1080 by 1920 on a screen 360 wide gives 640, which maxHeight
  // then caps at the page's height. Unknown or zero sizes fill the page.
  const {url, width, height} = node.sources?.at(-1) ?? {};
  if (!url) return null;
  return (
    <View pointerEvents="none" style={styles.centred}>
      <Video
        {...player}
        source={url}
        poster={forPage(sized(node.previewImage?.originalSrc)) || undefined}
        paused={!(isPlaying && isPageShown)}
        repeat
        minBufferMs={10_000}
        style={{maxHeight: '100%', width: screen.width, height: width && height ? (height / width) * screen.width : '100%'}}
      />
    </View>
  );
}

const styles = StyleSheet.create({centred: {flex: 1, justifyContent: 'center'}});
