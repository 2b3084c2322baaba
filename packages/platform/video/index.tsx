import {useEventListener} from 'expo';
import {useVideoPlayer, VideoView} from 'expo-video';
import {type ReactNode, useContext, useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {onAppState} from '../app';
import {Image} from '../images';
import {FarBelow} from '../navigation/far-below';
import type {VideoProps} from './types';

export type {VideoProps};

/** Phones have few decoders, and a paused player keeps its own. */
export function Video(props: VideoProps): ReactNode {
  const {style, testID} = props;
  return useContext(FarBelow) ? <View testID={testID} style={[styles.frame, style]} /> : <Player {...props} />;
}

function Player({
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
