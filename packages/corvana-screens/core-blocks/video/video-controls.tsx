import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {AppTouchable} from '../../primitives/app-touchable';

interface VideoControlsProps {
  isPlaying: boolean;
  isMuted: boolean;
  onPlay(): void;
  onMute(): void;
}

/** Two buttons along the upper edge of a video. */
export function VideoControls({isPlaying, isMuted, onPlay, onMute}: VideoControlsProps) {
  return (
    <View style={styles.bar}>
      <Button icon={isPlaying ? 'pause' : 'play'} label={isPlaying ? 'Pause' : 'Play'} onPress={onPlay} />
      <Button icon={isMuted ? 'volume-x' : 'volume-2'} label={isMuted ? 'Sound on' : 'Sound off'} onPress={onMute} />
    </View>
  );
}

const Button = ({icon, label, onPress}: {icon: string; label: string; onPress(): void}) => (
  <AppTouchable accessibilityLabel={label} style={styles.button} hitSlop={12} onPress={onPress}>
    <Icon name={icon} size={14} color="#E5E7EB" />
  </AppTouchable>
);

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
  },
  // A ground of its own, or the pale icon is lost on a bright video.
  button: {margin: 4, padding: 6, borderRadius: 13, backgroundColor: 'rgba(0, 0, 0, 0.4)'},
});
