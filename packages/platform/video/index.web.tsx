/*
 * Plays a video in an HTML video element, driven by the `paused` prop and by whether the app is in
 * front. A start with sound that the browser refuses is tried again muted, and the shopper can
 * then get a button for the sound. Failed loads are repeated up to `retries` times before
 * `onError` hears of them. The poster lies over the element until playing has begun.
 */
import {type ReactNode, useEffect, useEffectEvent, useRef, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {onAppState} from '../app';
import {Icon} from '../icons';
import {Image} from '../images';
import type {VideoProps} from './types';

export type {VideoProps};

/** The browser's own player. */
export function Video({
  source,
  paused = false,
  muted = false,
  volume = 1,
  repeat = false,
  fit = 'contain',
  controls = false,
  poster,
  retries = 0,
  onLoad,
  onEnd,
  onError,
  style,
  testID,
}: VideoProps): ReactNode {
  const video = useRef<HTMLVideoElement>(null);
  const [started, setStarted] = useState(false);
  const failures = useRef(0);
  // Browsers refuse to start with sound before the shopper has touched the page.
  const [silenced, setSilenced] = useState(false);

  useEffect(() => {
    // The element throws for a volume outside 0 to 1, so 1.5 becomes 1.
    if (video.current) video.current.volume = Math.min(1, Math.max(0, volume));
  }, [volume]);

  /** Safari can have read it, and begun to play, before the view is on the page and hears of that. */
  const lookWhereItIs = useEffectEvent(() => {
    const {readyState, paused: isPaused, HAVE_METADATA, HAVE_FUTURE_DATA} = video.current!;
    if (readyState >= HAVE_METADATA) load();
    if (readyState >= HAVE_FUTURE_DATA && !isPaused) setStarted(true);
  });
  useEffect(() => lookWhereItIs(), []);

  useEffect(() => {
    const player = video.current;
    if (!player) return;
    const play = () =>
      player.play().catch((error: Error) => {
        if (error.name !== 'NotAllowedError' || player.muted) return;
        // Set on the element at once, since the second `play` comes before React draws again; the
        // state then keeps later renders from turning the sound back on.
        player.muted = true;
        setSilenced(true);
        player.play().catch(() => console.warn('The browser does not start a video by itself'));
      });
    if (paused) {
      player.pause();
      return;
    }
    play();
    // One that has ended, or that the shopper has paused with its controls, stays so.
    let goesOn = true;
    return onAppState((state) => {
      if (state !== 'active') {
        // Read before `pause`, after which it would come out false for every video.
        goesOn = !player.paused;
        player.pause();
      } else if (goesOn) play();
    });
  }, [paused]);

  const load = () => {
    const {duration} = video.current!;
    failures.current = 0;
    onLoad?.(Number.isFinite(duration) ? duration : undefined);
  };
  // With `retries` at 2, the first two failures in a row load the video again and the third is
  // told. `load` sets the count back to zero.
  const fail = () => {
    failures.current += 1;
    if (failures.current > retries) return onError?.(video.current?.error?.message || 'The video cannot be played');
    video.current?.load();
  };

  // The sound button is for a silence that the browser forced: it is not drawn where the caller
  // asked for `muted` or where the controls are shown.
  return (
    <View testID={testID} style={[styles.frame, style]}>
      <video
        ref={video}
        src={typeof source === 'string' ? source : undefined}
        onPlaying={() => setStarted(true)}
        muted={muted || silenced}
        loop={repeat}
        controls={controls}
        autoPlay={!paused}
        playsInline
        onLoadedMetadata={load}
        onEnded={onEnd}
        onError={fail}
        style={{position: 'absolute', width: '100%', height: '100%', objectFit: fit}}
      />
      {poster && !started ? <Image source={poster} fit="cover" pointerEvents="none" style={StyleSheet.absoluteFill} /> : null}
      {silenced && !muted && !controls ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Sound on"
          style={styles.sound}
          onPress={() => setSilenced(false)}
        >
          <Icon name="volume-x" size={18} color="#FFF" />
        </Pressable>
      ) : null}
    </View>
  );
}

/**
 * The icon's 18 and a padding of 8 on both sides make the button 34 wide, so a radius of 17 makes
 * it round.
 */
const styles = StyleSheet.create({
  frame: {overflow: 'hidden'},
  sound: {position: 'absolute', bottom: 12, end: 12, padding: 8, borderRadius: 17, backgroundColor: 'rgba(0, 0, 0, 0.5)'},
});
