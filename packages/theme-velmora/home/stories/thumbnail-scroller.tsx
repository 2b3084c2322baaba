/*
 * Draws the stories as a horizontal row of rings with a title and, for new ones, a tag. When the
 * ring count is two or less, the row starts with two rings and draws the others at the first touch
 * or drag. A press hands the story and its index back to the parent, which opens the player there.
 */
import {useState} from 'react';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color, dimensions, font, spacing} from '../../design/tokens';
import {Ring} from './ring';
import {pictureSize, ringCount, ringTitle, type StoriesAttributes, type StoryItem} from './stories';

interface Props {
  data: StoryItem[];
  /** Nothing until the device has answered: the row then only keeps its room. */
  seen: string[] | undefined;
  attributes: StoriesAttributes;
  onItemPress(story: StoryItem, index: number): void;
}

export function ThumbnailScroller({data, seen, attributes, onItemPress}: Props) {
  // Holds the list that was touched, not a mere flag: when the parent sorts the stories anew,
  // `data` is another array, the comparison below fails and the row is cut to two again.
  const [dragged, setDragged] = useState<StoryItem[]>();
  const count = ringCount(attributes);
  // With a count of 2 and five stories, two rings are drawn until a touch and then five. With a
  // count of 3 all five are drawn at once.
  const isCut = count <= 2 && dragged !== data;
  const showAll = isCut ? () => setDragged(data) : undefined;
  // `||` lets an empty setting fall back to the default colour too, which `??` would not.
  const fresh = [attributes.story_ring_grad1 || '#479A06', attributes.story_ring_grad2 || '#9CDF68'];
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      onScrollBeginDrag={showAll}
      // Two rings do not fill the row, and a row that cannot scroll reports no drag.
      onTouchMove={showAll}
      style={!seen && styles.unread}
      contentContainerStyle={styles.row}
    >
      {(isCut ? data.slice(0, 2) : data).map((story, index) => {
        // The ring gets three sizes derived from this one: a picture of 60 gives 72, 68 and 60.
        const size = pictureSize(count, story, dimensions.fullWidth);
        const isSeen = seen?.includes(story.clientId);
        // The cut keeps the front of the list, so `index` is also the story's place in the whole
        // of `data`. The parent relies on that when it passes the index to the player as its
        // start.
        return (
          <Touchable
            key={story.clientId}
            testID={story.clientId}
            accessibilityRole="button"
            accessibilityLabel={isSeen ? `${story.title}, seen` : undefined}
            activeOpacity={0.7}
            onPress={() => onItemPress(story, index)}
            style={styles.item}
          >
            <Ring
              picture={story.thumbnail_image?.url}
              colors={isSeen ? [attributes.story_ring_deactive || '#9b9b9b'] : fresh}
              sizes={[size + 12, size + 8, size]}
            />
            <Text style={styles.title}>{ringTitle(story.title, attributes)}</Text>
            {isLooselyTrue(story.isNew) && story.tag_label ? (
              <View style={styles.tag}>
                <Text style={styles.tagText}>{story.tag_label}</Text>
              </View>
            ) : null}
          </Touchable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  unread: {opacity: 0},
  row: {gap: spacing.base, paddingHorizontal: spacing.base, paddingTop: spacing.nano, paddingBottom: spacing.base},
  item: {alignItems: 'center'},
  title: {marginTop: spacing.small, fontSize: font.size.small, color: color.black, fontFamily: font.family.lato_bold},
  tag: {
    position: 'absolute',
    bottom: 15,
    paddingHorizontal: 4,
    borderWidth: 2,
    borderColor: color.white,
    borderRadius: 5,
    backgroundColor: '#357503',
  },
  tagText: {fontSize: font.size.nano, color: color.white, fontFamily: font.family.lato_bold},
});
