/*
 * Builds one story block at load time. Its items come from story(), which turns a row of arguments
 * into attributes, optional product cards and a fixed id, and swipeUp supplies the extra
 * attributes for stories with a swipe text.
 */
import {block} from '../../samples/sample';
import {file, labels, picture, type Shelf, shelves} from './parts';

/**
 * The name yields both the picture 'story-<name>' and the clientId, so it must be unique here, and
 * renaming a story also changes the id it is remembered by.
 */
function story(name: string, story_Title: string, thumbnail: string, corvanaAction: Shelf, more = {}, products: number[] = []) {
  // The extras are spread last, so they win over any default of the same key, labels included.
  const attributes = {
    story_Title,
    thumbnail_image: picture(thumbnail),
    image: picture(`story-${name}`),
    corvanaAction,
    ...labels('Stories', story_Title),
    ...more,
  };
  const cards = products.map((id) => block('theme-velmora/story-product', {product_id: String(id)}));
  // Without products there is no wrapper block at all, rather than an empty one.
  const inner = cards.length ? [block('theme-velmora/story-products', {}, cards)] : [];
  // The device remembers seen stories by this id.
  return {...block('theme-velmora/story-item', attributes, inner), clientId: `story-${name}`};
}

const swipeUp = (swipy_up_text: string) => ({swipe_up: '1', swipy_up_text});

export const stories = block(
  'theme-velmora/story',
  {story_number: '5', story_time: '5', story_ring_grad1: '#EF6C00', story_ring_grad2: '#FFC24B', story_ring_deactive: '#D5D5D8'},
  [
    story('deals', 'Deals', 'category-deals', shelves.deals, swipeUp('Shop the deals')),
    story('puppy', 'Puppies', 'face-puppy', shelves.dogFood, {isNew: '1', tag_label: 'New'}, [1027, 1073, 1066]),
    story('play', 'Playtime', 'need-cat-toys', shelves.toys, {isVideo: '1', video_url: file('story-play.mp4')}),
    story('dinner', 'Cat menu', 'category-cat-food', shelves.catFood, {}, [1047, 1052, 1062]),
    story('naps', 'Nap time', 'category-beds', shelves.beds, swipeUp('Find a bed')),
    story('bath', 'Bath day', 'category-grooming', shelves.grooming),
  ],
);
