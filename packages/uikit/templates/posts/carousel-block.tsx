/*
 * Fills an autoplaying swiper with four built-in sample posts, in a box of the theme's dark
 * colour.
 */
import {View} from '#/platform/views';
import {demoPicture} from '../../demo-pictures';
import {AnySwiper} from '../../swipers/image-swipers';
import {useCvThemeState} from '../../theme/theme-provider';

/**
 * Goes both to the box and to the swiper as `customImageHeight`, so that the two stay equally
 * high.
 */
const HEIGHT = 280;

/**
 * Builds a new list at each call. The place in the list sets the age: the first row reads "2 days
 * ago", the fourth "5 days ago".
 */
const demoPosts = () =>
  [
    ['Food', 'How much should a puppy eat?', 'Small meals, at the same hours.', 'brisko-chicken'],
    ['Play', 'Five games for a rainy day', 'A rope and a corridor will do.', 'tug-rope'],
    ['Sleep', 'Choosing a bed that lasts', 'Measure from nose to tail.', 'cedar-bed'],
    ['Care', 'Fresh water, all day long', 'Where the bowl should stand.', 'plain-bowl'],
  ].map(([titleMeta, title, excerpt, picture = ''], place) => ({
    titleMeta,
    title,
    excerpt,
    uri: demoPicture(picture),
    authorName: 'Meera Nair',
    timeStamp: `${place + 2} days ago`,
  }));

/** A demonstration: always the same four posts. */
export function CarouselBlock() {
  const {dark} = useCvThemeState().color;
  return (
    <View style={{height: HEIGHT, backgroundColor: dark}}>
      <AnySwiper
        attributes={{imageList: demoPosts(), autoplay: true, resizeMode: 'cover', title: true, customImageHeight: HEIGHT}}
      />
    </View>
  );
}
