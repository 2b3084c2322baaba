/*
 * Shows a block's video under an invisible button that covers it, reports the promotion and runs
 * the block's action. The sound button is drawn after that layer and so lies above it; a press
 * there only flips the mute state. Playing and pausing are left to SeenVideo, which needs the
 * clientId to find the block in its list.
 */
import {useState} from 'react';
import {readsAsZero, wholeNumber} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {spokenName} from '#/corvana-screens/core-blocks/press';
import {fits} from '#/corvana-screens/primitives/remote-image';
import {Icon} from '#/platform/icons';
import {type DimensionValue, StyleSheet, Touchable, View} from '#/platform/views';
import {color} from '../../design/tokens';
import {type Promoted, trackPromotionChoice} from '../promotion';
import {SeenVideo} from './seen-video';

interface Attributes extends Promoted {
  videoUrl?: string;
  width?: string;
  height?: string;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  backgroundColor?: string;
  hasAudio?: unknown;
}

/**
 * A string with a percent sign passes unchanged, so "50%" stays "50%". Other values are read as
 * whole numbers, and a 0 becomes undefined, which leaves that side to the layout.
 */
const sizeOf = (given: unknown) =>
  (typeof given === 'string' && given.includes('%') ? given : wholeNumber(given, 0) || undefined) as DimensionValue | undefined;

export function CustomizableVideo({attributes, clientId, onAction}: BlockViewProps<Attributes>) {
  const {videoUrl, resizeMode, backgroundColor, corvanaAction} = attributes;
  // Browsers commonly refuse to start a video by itself while its sound is on, so sound waits for
  // a press.
  const [isMuted, setMuted] = useState(true);
  const hasSound = !readsAsZero(attributes.hasAudio);
  const height = sizeOf(attributes.height);
  const open = () => {
    trackPromotionChoice(attributes, 'blockLabel');
    onAction(corvanaAction);
  };
  if (!videoUrl) return null;
  return (
    <View style={[{width: sizeOf(attributes.width), height, backgroundColor}, !height && styles.wide]}>
      <SeenVideo
        clientId={clientId}
        source={videoUrl}
        fit={resizeMode && fits[resizeMode]}
        muted={isMuted || !hasSound}
        style={StyleSheet.absoluteFill}
      />
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={spokenName(attributes) ?? 'Video'}
        onPress={open}
        style={StyleSheet.absoluteFill}
      />
      {hasSound ? (
        <Touchable
          accessibilityRole="button"
          accessibilityLabel={isMuted ? 'Sound on' : 'Sound off'}
          hitSlop={8}
          onPress={() => setMuted(!isMuted)}
          style={styles.sound}
        >
          <Icon name={isMuted ? 'volume-x' : 'volume-2'} size={16} color={color.white} />
        </Touchable>
      ) : null}
    </View>
  );
}

/**
 * All that the box holds is positioned absolutely and gives it no height. Without a height of its
 * own it therefore takes this ratio: 320 wide makes 180 high.
 */
const styles = StyleSheet.create({
  wide: {aspectRatio: 16 / 9},
  sound: {position: 'absolute', bottom: 20, end: 15, padding: 8, borderRadius: 16, backgroundColor: 'rgba(0, 0, 0, 0.6)'},
});
