/*
 * Provides the layers of a story that the player puts on top of each other: the picture or video,
 * the two touch halves and the header. What plays is decided in the playback object, which these
 * parts read and report to. The one state kept here is whether a video has loaded.
 */
import {useState} from 'react';
import {Image} from '#/platform/images';
import {Video} from '#/platform/video';
import {Gradient, Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';
import {Ring} from './ring';
import {firstTwoWords, type StoryItem, videoOf} from './stories';
import type {Playback} from './use-playback';

const HEADER_RING = ['rgba(122, 75, 255, 1)', 'rgba(0, 224, 228, 1)'];
const SHADE = ['rgba(0, 0, 0, 0.35)', 'rgba(0, 0, 0, 0)'];

/** A story's picture, or its video while it is the current one. */
export function StoryPicture({story, playback}: {story: StoryItem; playback: Playback | undefined}) {
  // The picture is drawn for a video story too and lies beneath the video. The player hands a
  // playback to the current story alone, so the other pages mount no video.
  const video = videoOf(story);
  return (
    <View style={styles.fill}>
      <Image source={story.image?.url ?? ''} style={StyleSheet.absoluteFill} />
      {video && playback ? <StoryVideo source={video} playback={playback} /> : null}
      <Gradient colors={SHADE} style={styles.shade} />
    </View>
  );
}

function StoryVideo({source, playback}: {source: string; playback: Playback}) {
  // The video is mounted only while its story is current, so on coming back to it the state starts
  // at false and the spinner shows again.
  const [isLoaded, setLoaded] = useState(false);
  return (
    <View style={[StyleSheet.absoluteFill, styles.centred]}>
      <Video
        source={source}
        fit="cover"
        paused={!playback.isRunning}
        onLoad={(seconds) => {
          // Besides ending the spinner, loading passes the seconds on to the playback.
          setLoaded(true);
          playback.onVideoLoad(seconds);
        }}
        onError={(message) => console.error("A story's video cannot be played:", message)}
        style={StyleSheet.absoluteFill}
      />
      {isLoaded ? null : <Spinner size="large" color="#00ff00" />}
    </View>
  );
}

/** The two halves of the screen: either holds, swipes, or leads to the story on its side. */
export function TouchAreas({playback}: {playback: Playback}) {
  // The numbers -1 and 1 are both the key of a half and the step it moves by. A half claims a
  // touch at its start and refuses to give it up, so hold and release normally come as a pair,
  // with the two heights from which the travel can be told. If the touch is taken away all the
  // same, letGo is called in place of release. Enter, space and a screen reader's tap skip all
  // this and move at once.
  return (
    <View style={[StyleSheet.absoluteFill, styles.halves]}>
      {[-1, 1].map((by) => (
        <View
          key={by}
          accessible
          accessibilityRole="button"
          accessibilityLabel={by > 0 ? 'Next story' : 'Previous story'}
          onAccessibilityTap={() => playback.move(by)}
          {...{onKeyDown: ({key}: {key?: string}) => (key === 'Enter' || key === ' ') && playback.move(by)}}
          onStartShouldSetResponder={() => true}
          onResponderTerminationRequest={() => false}
          onResponderGrant={({nativeEvent}) => playback.hold(nativeEvent.pageY)}
          onResponderRelease={({nativeEvent}) => playback.release(nativeEvent.pageY, by)}
          onResponderTerminate={playback.letGo}
          style={styles.fill}
        />
      ))}
    </View>
  );
}

/**
 * Of the three diameters 50, 46 and 40 there remain a coloured edge 2 wide and a white one 3 wide
 * around the picture.
 */
export function StoryHeader({story, onPress}: {story: StoryItem; onPress(): void}) {
  return (
    <Touchable testID="story-header" accessibilityRole="button" activeOpacity={0.7} onPress={onPress} style={styles.header}>
      <Ring picture={story.thumbnail_image?.url} colors={HEADER_RING} sizes={[50, 46, 40]} />
      <Text style={styles.title}>{firstTwoWords(story.title)}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  centred: {justifyContent: 'center'},
  halves: {flexDirection: 'row'},
  // White stays readable on a light picture.
  shade: {height: 130},
  header: {
    position: 'absolute',
    top: 30,
    start: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: spacing.base,
  },
  title: {fontSize: font.size.base, color: color.white, fontFamily: font.family.lato_extra_bold},
});
