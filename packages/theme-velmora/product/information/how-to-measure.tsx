/*
 * Shows the product's measuring video in a collapsible section, with buttons for play and sound
 * laid over it. The two states live here and not in the section's body, which is drawn only while
 * open, so closing the section keeps the choice of paused and muted.
 */
import {useState} from 'react';
import {Icon} from '#/platform/icons';
import {useIsFocused} from '#/platform/navigation';
import {Video} from '#/platform/video';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {measuringVideoOf} from '../../tile/sheets/product-facts';
import {usePageProduct} from '../page-state';
import {ProductSection, SectionIcon} from './expandable-section';

export function HowToMeasureVideo() {
  const source = measuringVideoOf(usePageProduct()?.node) ?? '';
  // Starts paused, so the video waits for a press after the section opens.
  const [isPaused, setPaused] = useState(true);
  const [isMuted, setMuted] = useState(false);
  // Pauses the video while the page is out of focus, without touching `isPaused`: a playing video
  // goes on after the return.
  const isPageShown = useIsFocused();
  // The controls layer is `box-none`, so touches between the two buttons reach what lies below it.
  return (
    <ProductSection title="How to Measure" Icon={<SectionIcon name="list" />}>
      <View style={styles.frame}>
        <Video source={source} paused={isPaused || !isPageShown} muted={isMuted} fit="contain" style={styles.video} />
        <View pointerEvents="box-none" style={styles.controls}>
          <Control
            name={isPaused ? 'Play' : 'Pause'}
            icon={isPaused ? 'play-circle' : 'pause-circle'}
            onPress={() => setPaused(!isPaused)}
          />
          <Control
            name={isMuted ? 'Unmute' : 'Mute'}
            icon={isMuted ? 'volume-x' : 'volume-2'}
            onPress={() => setMuted(!isMuted)}
          />
        </View>
      </View>
    </ProductSection>
  );
}

function Control({name, icon, onPress}: {name: string; icon: string; onPress(): void}) {
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={name}
      hitSlop={spacing.mini}
      onPress={onPress}
      style={styles.control}
    >
      <Icon name={icon} size={18} color={color.white} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  frame: {margin: spacing.md, marginTop: 0, overflow: 'hidden', borderRadius: 12, backgroundColor: color.light_grey},
  video: {width: '100%', height: 200},
  controls: {position: 'absolute', top: 8, start: 8, end: 8, flexDirection: 'row', justifyContent: 'space-between'},
  control: {padding: spacing.small, borderRadius: 17, backgroundColor: '#1A1A1DB3'},
});
