/*
 * Turns posts into `Card`s: singly, in a sideways row or one under another. `PostCard` does the
 * drawing for the rest; `ScrollBlock` reaches it through `CardItem`, `ListBlock` directly. Both
 * lists copy named fields only, so a new field of a post has to be added to their destructuring
 * before a card can show it.
 */
import {asList} from '#/corvana-core/templates/values';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {useWindowSize} from '#/platform/device';
import {ScrollView, View} from '#/platform/views';
import {BlockCard} from '../../cards/block-card';
import {Card, type CardAttributes} from '../../cards/card';

export interface Post extends CardAttributes {
  authorName?: string;
}

/** The caller's own press wins over the post's action. */
export function PostCard(props: PressableBlockProps<Post>) {
  // Takes `corvanaAction` out of what `Card` gets as attributes. The press helper still receives
  // it, because it is handed the whole `props`.
  const {corvanaAction: _, authorName, ...post} = props.attributes;
  const meta = authorName ? [{iconName: 'user', title: authorName}] : [];
  // `post` is spread last, so a `postBlock` or `meta` of the post's own replaces the value set
  // here.
  return (
    <Card
      clientId={props.clientId}
      attributes={{postBlock: true, meta, ...post}}
      onPress={props.onPress ?? actionOnPressHelper(props)}
    />
  );
}

/** In a row it leaves room for a glimpse of the next card. */
export function CardItem(props: PressableBlockProps<Post & {horizontal?: unknown}>) {
  // In a window 400 wide a horizontal card is 340 wide after a margin of 12, which leaves 48 for
  // the next one.
  const {width} = useWindowSize();
  return (
    <View style={props.attributes.horizontal ? {width: width - 60, marginStart: 12} : undefined}>
      <PostCard {...props} />
    </View>
  );
}

type ListProps = {attributes: {data?: Post[]; type?: string; title?: string; accessButton?: string; reverse?: boolean}};

/** A sideways list gives its cards no width of its own. */
const IN_ROW = {width: 260};

export function ScrollBlock({attributes: {data, type, title, accessButton = ''}}: ListProps) {
  return (
    <BlockCard attributes={{title, accessButton}}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false}>
        {asList<Post>(data).map(({titleMeta, title, featureImg, authorName}, place) => (
          <View key={place} style={IN_ROW}>
            <CardItem attributes={{type, titleMeta, title, featureImg, authorName}} />
          </View>
        ))}
      </ScrollView>
    </BlockCard>
  );
}

export function ListBlock({attributes: {data, type, title, accessButton = '', reverse}}: ListProps) {
  return (
    <BlockCard attributes={{title, accessButton}}>
      {asList<Post>(data).map(({titleMeta, title, featureImg, excerpt, authorName}, place) => (
        <PostCard key={place} attributes={{type, reverse, titleMeta, title, featureImg, excerpt, authorName}} />
      ))}
    </BlockCard>
  );
}
