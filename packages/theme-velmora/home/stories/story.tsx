/*
 * Draws a row of story rings and plays the pressed one in a full-screen modal. The ids of seen
 * stories come from the device after the first draw; they set the order of the row and the colour
 * of its rings. A press copies the current order into `showing`, and the player works from that
 * copy. When the player asks to close, the ids are read again and the row behind it is sorted
 * anew.
 */
import {useEffect, useMemo, useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {laterView} from '#/platform/later';
import {Modal} from '#/platform/overlays';
import {Spinner, StyleSheet, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {color} from '../../design/tokens';
import {promotionOf} from '../promotion';
import type {PlayerProps} from './player-props';
import {markSeen, readSeen} from './seen';
import {type StoriesAttributes, type StoryItem, storiesOf, unseenFirst} from './stories';
import {ThumbnailScroller} from './thumbnail-scroller';

/**
 * Until the player's code has arrived, a spinner fills the stage and a press anywhere on it closes
 * the modal, so a slow load does not hold the shopper there.
 */
const StoryCarousel = laterView<PlayerProps>(() => import('./player.later'), {
  standIn: ({closeModal}) => (
    <Touchable accessibilityRole="button" accessibilityLabel="Close" activeOpacity={1} onPress={closeModal} style={styles.stage}>
      <Spinner size="large" color={color.white} />
    </Touchable>
  ),
});

/** The player keeps the order in which it was opened, also while it slides away over the newly sorted row. */
type Showing = {turn: number; stories: StoryItem[]; start: number};

/** A row of rings, each of which opens the stories on the whole screen. */
export function Story({attributes, innerBlocks, onAction}: BlockViewProps<StoriesAttributes>) {
  // Undefined means not read yet, which the row treats differently from an empty list: it stays
  // invisible until there is an answer.
  const [seen, setSeen] = useState<string[]>();
  const [showing, setShowing] = useState<Showing>();
  const [isOpen, setOpen] = useState(false);
  const all = useMemo(() => storiesOf(innerBlocks), [innerBlocks]);
  const stories = useMemo(() => unseenFirst(all, seen ?? []), [all, seen]);

  useEffect(() => {
    readSeen().then(setSeen);
  }, []);

  const open = (story: StoryItem, start: number) => {
    trackBoth('view_promotion', promotionOf(story, 'resourceName'));
    // `usePlayback` takes `currIndex` only as its first state, so each opening needs a new key to
    // mount a new player. The first press gives turn 1 and the next gives 2, even on the same
    // ring.
    setShowing({turn: (showing?.turn ?? 0) + 1, stories, start});
    setOpen(true);
    // `usePlayback` reports a story only after a move, so the one opened first is marked here.
    markSeen(story.clientId);
  };
  // `showing` stays set, so the player is still drawn during the 600 ms in which the modal slides
  // out.
  const hide = () => setOpen(false);
  const close = () => {
    readSeen().then(setSeen);
    hide();
  };

  return (
    <View>
      <ThumbnailScroller data={stories} seen={seen} attributes={attributes} onItemPress={open} />
      <Modal visible={isOpen} onClose={hide} place="full" motion="slide" outMs={600} name="Stories">
        <View style={styles.stage}>
          {showing ? (
            <StoryCarousel
              key={showing.turn}
              data={showing.stories}
              currIndex={showing.start}
              isOpen={isOpen}
              attributes={attributes}
              onAction={onAction}
              onIndexChange={({clientId}) => markSeen(clientId)}
              closeModal={close}
            />
          ) : null}
        </View>
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({stage: {flex: 1, justifyContent: 'center', backgroundColor: color.black}});
