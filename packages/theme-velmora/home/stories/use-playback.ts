import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {readsAsZero} from '#/corvana-core/settings/readings';
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import {useReducedMotion} from '#/platform/motion';
import {useScreenReader} from '#/platform/reader';
import {useTimer} from '#/platform/time';
import {trackPromotionChoice} from '../promotion';
import type {PlayerProps} from './player-props';
import {touchKind, videoOf} from './stories';

const USUAL_SECONDS = 5;
/** Until a video has told its length. */
const VIDEO_SECONDS = 100;
/** The opened page is on its way in when the player leaves. */
const CLOSE_DELAY = 300;

/** Which story plays, and what time and the shopper's finger do to it. */
export function usePlayback({data, currIndex, isOpen, attributes, onAction, onIndexChange, closeModal}: PlayerProps) {
  const [index, setIndex] = useState(currIndex);
  const [isHeld, setHeld] = useState(false);
  const [isLeaving, setLeaving] = useState(false);
  const [videoSeconds, setVideoSeconds] = useState(VIDEO_SECONDS);
  const touch = useRef({at: 0, y: 0});
  const after = useTimer();

  const story = data[index]!;
  const storySeconds = numberOf(attributes.story_time) || USUAL_SECONDS;
  const duration = (videoOf(story) ? videoSeconds : storySeconds) * 1000;
  const isCalm = useReducedMotion();
  const isReadOut = useScreenReader();
  const [hasKeys, setHasKeys] = useState(false);
  /** Until a tap or key, for those who have asked their device for less motion, who listen, or go by the Tab key. */
  const stands = isCalm || isReadOut || hasKeys;
  const isRunning = isOpen && !isHeld && !isLeaving;

  function move(by: number) {
    const next = data[index + by];
    if (!next) return by > 0 ? closeModal() : undefined;
    setIndex(index + by);
    onIndexChange(next, index + by);
  }

  const finish = useEffectEvent(() => move(1));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each story has its whole length, also after a hold
  useEffect(() => {
    if (!isRunning || stands) return;
    const timer = setTimeout(() => finish(), duration);
    return () => clearTimeout(timer);
  }, [index, duration, isRunning, stands]);

  function follow() {
    if (readsAsZero(story.swipe_up) || isLeaving) return;
    setLeaving(true);
    if (story.corvanaAction) onAction(story.corvanaAction);
    after(CLOSE_DELAY, closeModal);
  }

  function swipeUp() {
    follow();
    trackPromotionChoice(story, 'resourceName', {type: 'swipe_up'});
  }

  return {
    index,
    duration,
    isRunning,
    move,
    setHasKeys,
    follow,
    swipeUp,
    onVideoLoad: (seconds: number | undefined) => setVideoSeconds(seconds || storySeconds),
    hold(y: number) {
      touch.current = {at: Date.now(), y};
      setHeld(true);
    },
    letGo: () => setHeld(false),
    /** A tap moves `by` so many stories. */
    release(y: number, by: number) {
      setHeld(false);
      const kind = touchKind(Date.now() - touch.current.at, y - touch.current.y);
      if (kind === 'up') swipeUp();
      else if (kind === 'down') closeModal();
      else if (kind === 'tap') move(by);
    },
  };
}

export type Playback = ReturnType<typeof usePlayback>;
