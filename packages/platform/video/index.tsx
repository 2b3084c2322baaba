import {useEventListener} from 'expo';
import {useVideoPlayer, VideoView} from 'expo-video';
import {type ReactNode, useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Image} from '../images';
import type {VideoProps} from './types';

export type {VideoProps};

export function Video({
  source,
  paused = false,
  muted = false,
  volume = 1,
  repeat = false,
  fit = 'contain',
  controls = false,
  poster,
  minBufferMs,
  retries = 0,
  inBackground = false,
  onLoad,
  onEnd,
  onError,
  style,
  testID,
}: VideoProps): ReactNode {
  const [started, setStarted] = useState(false);
  const failures = useRef(0);
  const player = useVideoPlayer(source);

  useEffect(() => {
    player.muted = muted;
    player.volume = volume;
    player.loop = repeat;
    player.staysActiveInBackground = inBackground;
    if (minBufferMs !== undefined) player.bufferOptions = {preferredForwardBufferDuration: minBufferMs / 1000};
  }, [player, muted, volume, repeat, inBackground, minBufferMs]);

  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);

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
      () => paused || player.play(),
      () => onError?.(message),
    );
  });

  return (
    <View testID={testID} style={[styles.frame, style]}>
      <VideoView
        player={player as never}
        style={StyleSheet.absoluteFill}
        contentFit={fit}
        nativeControls={controls}
        onFirstFrameRender={() => setStarted(true)}
      />
      {poster && !started ? <Image source={poster} fit="cover" pointerEvents="none" style={StyleSheet.absoluteFill} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({frame: {overflow: 'hidden'}});
