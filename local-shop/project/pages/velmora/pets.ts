/*
 * Builds three page definitions as plain data when the module loads: the dog home page, the cat
 * home page, and the landing page that the dog page's banner opens. The two local helpers wrap the
 * slider and video blocks that both home pages use, while parts supplies the shelves, pictures and
 * grids. The order of each array is the order of the blocks in the definition.
 */
import {block, openPage, page} from '../../samples/sample';
import {
  banner,
  catNeeds,
  dogNeeds,
  file,
  gap,
  labels,
  needs,
  picture,
  productGrid,
  roomForCartBar,
  type Shelf,
  shelves,
  title,
  titledSlider,
} from './parts';

/**
 * A slide's shelf serves twice: whole as the action, and by its title for the labels. The name
 * gets a prefix, so 'dog-food' asks for picture('trend-dog-food').
 */
const trending = (slides: [picture: string, shelf: Shelf][]) =>
  block(
    'theme-velmora/trending-banner',
    {autoPlayDelay: 3},
    slides.map(([name, corvanaAction]) =>
      block('theme-velmora/trending-banner-item', {
        image: picture(`trend-${name}`),
        thumbnail_meta: {width: 600, height: 600},
        corvanaAction,
        ...labels(corvanaAction.title, 'Trending'),
      }),
    ),
  );

/**
 * The name is both the video's file name without its ending and a label, so renaming 'wand-play'
 * also means renaming wand-play.mp4.
 */
const clip = (name: string, backgroundColor: string, corvanaAction: Shelf) =>
  block('theme-velmora/cust-video', {
    videoUrl: file(`${name}.mp4`),
    width: '100%',
    height: '260',
    resizeMode: 'contain',
    backgroundColor,
    hasAudio: '0',
    corvanaAction,
    ...labels(corvanaAction.title, name),
  });

/**
 * The id has to stay equal to that of landingDogs below, because the page route answers 404 for an
 * id it does not hold.
 */
const dogFoodWeek = openPage('landing-dogs', {title: 'Dog food week', params: {collectionId: shelves.dogFood.collectionId}});

/**
 * titledSlider returns several blocks, hence the spread; without it an array would sit among the
 * blocks.
 */
export const homeDogs = page('home-dogs', 'Dogs', [
  trending([
    ['dog-food', shelves.dogFood],
    ['dog-toys', shelves.toys],
    ['dog-treats', shelves.treats],
  ]),
  title('What dogs need'),
  needs(dogNeeds),
  ...titledSlider('Food they will finish', shelves.dogFood),
  gap(),
  banner('strip-dog-food-week', dogFoodWeek, 360),
  title('A harness that fits'),
  clip('how-to-measure', '#E6EDFB', shelves.grooming),
  title('Popular with dogs'),
  productGrid(shelves.dogFood),
  roomForCartBar(),
]);

export const homeCats = page('home-cats', 'Cats', [
  trending([
    ['cat-food', shelves.catFood],
    ['cat-toys', shelves.toys],
    ['cat-beds', shelves.beds],
  ]),
  title('What cats need'),
  needs(catNeeds),
  ...titledSlider('For fussy eaters', shelves.catFood),
  title('Ten minutes of hunting a day'),
  clip('wand-play', '#EEE3FA', shelves.toys),
  title('Popular with cats'),
  productGrid(shelves.catFood),
  roomForCartBar(),
]);

export const landingDogs = page('landing-dogs', 'Dog food week', [
  block('theme-velmora/collection-banner'),
  block('corvana/super-badge', {
    content: '15% off all food with the code FOOD15',
    color: '#0F7A05',
    containerStyle: {marginVertical: 16, marginHorizontal: 12},
  }),
  productGrid(shelves.dogFood, 20),
  gap(),
]);
