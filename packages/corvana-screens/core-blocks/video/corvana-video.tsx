/*
 * Draws a video in a frame with optional buttons, all inside an area whose press can run the
 * block's own action. A single flag, `isPlaying`, decides whether the player runs, and screen
 * focus, visibility reports and the play button all write to it. Visibility comes from a small
 * child that draws nothing: either the caller's `isInView` is passed on, or the list is watched
 * through its context. The sound has a state of its own, which does not touch playing.
 */
import {useEffect, useRef, useState} from 'react';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {useScreenFocus} from '#/platform/navigation';
import {Video} from '#/platform/video';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {actionOnPressHelper} from '../../actions/press';
import {useOrientation} from '../../primitives/orientation';
import {addressOf, numberOf, recordOf, textOf} from '../attributes';
import {ratioOf} from '../picture-shape';
import {PressArea} from '../press-area';
import {useViewableItems} from './use-viewable-items';
import {VideoControls} from './video-controls';

interface Attributes {
  video?: {sourceUrl?: string; url?: string; previewUrl?: string; meta?: {width?: number; height?: number}};
  url?: string;
  thumbnail_image?: {url?: string};
  resizeMode?: 'cover' | 'contain' | 'stretch';
  minBufferMs?: string | number;
  height?: string | number;
  /** When it is there, `height` does not count. */
  dimensions?: unknown;
  /** The block's own buttons over the video. */
  controls?: boolean;
  forceDefaultControls?: boolean;
  /** Waits for the shopper instead of starting with the screen. */
  paused?: boolean;
  repeat?: boolean;
  muted?: boolean;
  playOnVisibility?: boolean;
  /** Whoever draws the block tells in `isInView` whether it is seen. */
  bypassContext?: boolean;
  isInView?: boolean;
  style?: ViewStyle;
  corvanaAction?: Action;
}

/**
 * The player's word for the attribute value `stretch` is `fill`; the other two keep their names.
 */
const fits = {cover: 'cover', contain: 'contain', stretch: 'fill'} as const;

/** The height that a page gives counts before the video's own shape. */
function useFrame({video, height, dimensions}: Attributes): ViewStyle {
  const {screenWidth} = useOrientation();
  const ratio = ratioOf(video?.meta);
  // Text such as "180px" reads as 180. Text without a leading number gives NaN, and that, like 0,
  // becomes undefined, so the video's own shape decides.
  const fixed = dimensions ? undefined : Number.parseFloat(String(height)) || undefined;
  // With no fixed height, a ratio of 1.5 on a screen 390 wide gives 390 / 1.5 = 260. Without a
  // ratio the frame takes the full width of its parent and a height of 220.
  return {width: ratio ? screenWidth : '100%', height: fixed ?? (ratio ? screenWidth / ratio : 220)};
}

/** Plays while the screen is in front, or only while the block is seen in its list. */
function usePlaying({playOnVisibility, paused}: Attributes) {
  const [isPlaying, setPlaying] = useState(false);
  // Kept in a ref, because a report alone need not draw anything; it is read when the screen comes
  // to the front.
  const isSeen = useRef(false);
  useScreenFocus(() => {
    if (playOnVisibility ? isSeen.current : !paused) setPlaying(true);
    return () => setPlaying(false);
  });
  const reportVisibility = (visible: boolean) => {
    // Noted even when playing does not depend on it. The flag is changed by a report only with
    // `playOnVisibility`.
    isSeen.current = visible;
    if (playOnVisibility) setPlaying(visible);
  };
  return {isPlaying, setPlaying, reportVisibility};
}

interface Watch {
  clientId?: string;
  onChange(visible: boolean): void;
}

/** Apart, so that scrolling past a video does not draw it again. */
function Visibility({clientId, onChange}: Watch) {
  useViewableItems({clientId, visibilityListener: onChange, enabled: true});
  return null;
}

function GivenVisibility({isInView, onChange}: {isInView: boolean; onChange(visible: boolean): void}) {
  // `onChange` is a new function at every drawing. If the effect depended on it, a press on Pause
  // would draw the block again, report `isInView` once more and start a video that plays on
  // visibility. Through the ref, only a change of `isInView` reports.
  const report = useRef(onChange);
  report.current = onChange;
  useEffect(() => {
    report.current(isInView);
  }, [isInView]);
  return null;
}

/** A video inside a page. */
export function CorvanaVideo({attributes, clientId, onAction}: BlockViewProps<Attributes>) {
  const {video, playOnVisibility, bypassContext, controls} = attributes;
  const frame = useFrame(attributes);
  const {isPlaying, setPlaying, reportVisibility} = usePlaying(attributes);
  // The attribute gives only the first value; after that the sound button decides.
  const [isMuted, setMuted] = useState(Boolean(attributes.muted));
  // `sourceUrl` goes before the block's plain `url`. With neither, no player is mounted, but the
  // frame keeps its size.
  const source = textOf(video?.sourceUrl) ?? textOf(attributes.url);
  return (
    <PressArea
      style={[styles.area, recordOf<ViewStyle>(attributes.style)]}
      onPress={actionOnPressHelper<() => void>({attributes, onAction})}
    >
      {bypassContext ? (
        <GivenVisibility isInView={Boolean(attributes.isInView)} onChange={reportVisibility} />
      ) : playOnVisibility ? (
        <Visibility clientId={clientId} onChange={reportVisibility} />
      ) : null}
      <View style={frame}>
        {source ? (
          <Video
            testID={`vid_view_${textOf(video?.url) ?? attributes.url}`}
            source={source}
            poster={addressOf(attributes.thumbnail_image) ?? textOf(video?.previewUrl)}
            fit={fits[attributes.resizeMode ?? 'cover'] ?? 'cover'}
            minBufferMs={numberOf(attributes.minBufferMs) ?? 10000}
            controls={Boolean(attributes.forceDefaultControls)}
            paused={!isPlaying}
            repeat={Boolean(attributes.repeat)}
            muted={isMuted}
            onError={(message) => console.warn(`The video ${source} cannot be played:`, message)}
            style={StyleSheet.absoluteFill}
          />
        ) : null}
        {controls ? (
          <VideoControls
            isPlaying={isPlaying}
            isMuted={isMuted}
            onPlay={() => setPlaying(!isPlaying)}
            onMute={() => setMuted(!isMuted)}
          />
        ) : null}
      </View>
    </PressArea>
  );
}

const styles = StyleSheet.create({area: {width: '100%'}});
