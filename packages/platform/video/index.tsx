import {useEventListener} from 'expo';
import {useVideoPlayer, VideoView} from 'expo-video';
import {type ReactNode, useContext, useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {onAppState} from '../app';
import {Image} from '../images';
import {FarBelow} from '../navigation/far-below';
import type {VideoProps} from './types';

export type {VideoProps};

/**
 * A player loads its video at once and keeps one of the phone's few decoders, paused or not. So it comes when the video is first
 * to play; until then its poster stands there.
 */
export function Video(props: VideoProps): ReactNode {
  const {poster, paused = false, controls = false, style, testID} = props;
  const [isShown, setShown] = useState(false);
  const wasWanted = useRef(false);
  wasWanted.current ||= !paused || controls || !poster;
  const isFarBelow = useContext(FarBelow);
  return (
    <View testID={testID} style={[styles.frame, style]}>
      {wasWanted.current && !isFarBelow ? <Player {...props} onShown={setShown} /> : null}
      {poster && !isShown ? <Image source={poster} fit="cover" pointerEvents="none" style={StyleSheet.absoluteFill} /> : null}
    </View>
  );
}

function Player({
  source,
  paused = false,
  muted = false,
  volume = 1,
  repeat = false,
  fit = 'contain',
  controls = false,
  minBufferMs,
  retries = 0,
  onLoad,
  onEnd,
  onError,
  onShown,
}: VideoProps & {onShown(isShown: boolean): void}): ReactNode {
  const failures = useRef(0);
  const player = useVideoPlayer(source);

  useEffect(() => {
    player.muted = muted;
    player.volume = volume;
    player.loop = repeat;
    if (minBufferMs !== undefined) player.bufferOptions = {preferredForwardBufferDuration: minBufferMs / 1000};
  }, [player, muted, volume, repeat, minBufferMs]);

  /** Absent while it is paused, and once the view has gone: its player must not be touched then. */
  const playing = useRef<typeof player>(undefined);
  useEffect(() => {
    if (paused) {
      player.pause();
      return;
    }
    const play = () => player.play();
    playing.current = player;
    play();
    // Phones pause it behind another app or for a call, and leave it so. With controls the shopper may have paused it.
    const stopListening = controls ? undefined : onAppState((state) => state === 'active' && play());
    return () => {
      playing.current = undefined;
      stopListening?.();
    };
  }, [player, paused, controls]);

  useEventListener(player, 'sourceLoad', ({duration}) => {
    failures.current = 0;
    onLoad?.(Number.isFinite(duration) && duration > 0 ? duration : undefined);
  });
  useEventListener(player, 'playToEnd', () => onEnd?.());
  useEventListener(player, 'statusChange', ({status, error}) => {
    if (status !== 'error') return;
    failures.current += 1;
    const message = error?.message ?? 'The video cannot be played';
    if (failures.current > retries) return onError?.(message);
    player.replaceAsync(source).then(
      () => playing.current?.play(),
      () => onError?.(message),
    );
  });

  useEffect(() => () => onShown(false), [onShown]);

  return (
    <VideoView
      accessibilityIgnoresInvertColors
      player={player as never}
      style={StyleSheet.absoluteFill}
      contentFit={fit}
      nativeControls={controls}
      onFirstFrameRender={() => onShown(true)}
    />
  );
}

const styles = StyleSheet.create({frame: {overflow: 'hidden'}});
