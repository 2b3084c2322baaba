/*
 * Turns the blocks of a stories section into story items and holds the rules about them that need
 * no view: their order, the size and title of a ring, and the meaning of a touch. Nothing is
 * stored here; the functions work out new values from what they are given.
 */
import {productGid} from '#/commerce/shop/ids';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {Block} from '#/corvana-core/types';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import type {Promoted} from '../promotion';

export interface StoriesAttributes {
  /** How many rings fit across the screen. */
  story_number?: string;
  /** Seconds. */
  story_time?: string;
  story_ring_grad1?: string;
  story_ring_grad2?: string;
  story_ring_deactive?: string;
}

export interface StoryItem extends Promoted {
  clientId: string;
  title: string;
  productIds: string[];
  thumbnail_image?: {url?: string};
  image?: {url?: string};
  isNew?: unknown;
  tag_label?: string;
  story_ring_size?: string;
  isVideo?: unknown;
  video_url?: string;
  swipe_up?: unknown;
  swipy_up_text?: string;
}

/**
 * The attributes are spread first, so the three values worked out here win over attributes of the
 * same name. A block without clientId is named by its place, the third being story-2. Products are
 * read from the blocks within the first inner block, and entries without product_id drop out.
 */
export const storiesOf = (blocks: Block[] | undefined): StoryItem[] =>
  listedBlocks(blocks).map(({clientId, attributes = {}, innerBlocks}, place) => ({
    ...attributes,
    clientId: clientId ?? `story-${place}`,
    title: textOf(attributes.story_Title) ?? '',
    productIds: listedBlocks(innerBlocks?.[0]?.innerBlocks).flatMap(({attributes: entry}) =>
      entry?.product_id ? productGid(entry.product_id) : [],
    ),
  }));

export const videoOf = ({isVideo, video_url}: StoryItem) => (isVideo === '1' ? textOf(video_url) : undefined);

/**
 * Two filters keep the given order within each group: A, B, C with A and B seen becomes C, A, B.
 */
export const unseenFirst = (stories: StoryItem[], seen: string[]): StoryItem[] => [
  ...stories.filter(({clientId}) => !seen.includes(clientId)),
  ...stories.filter(({clientId}) => seen.includes(clientId)),
];

/**
 * Zero, too, falls back to five.
 */
export const ringCount = ({story_number}: StoriesAttributes) => wholeNumber(story_number, 0) || 5;

/**
 * Up to two rings take the story's own size, or 80. From three on the window's width decides: at
 * 360, three rings get 80 each, four about 57 and six about 34.
 */
export function pictureSize(count: number, {story_ring_size}: Pick<StoryItem, 'story_ring_size'>, windowWidth: number): number {
  if (count <= 2) return wholeNumber(story_ring_size, 0) || 80;
  return windowWidth / (count === 3 ? 4.5 : count === 4 ? 6.3 : count + 4.5);
}

export function firstTwoWords(title: string): string {
  const words = title.split(' ');
  return words.length > 2 ? `${words.slice(0, 2).join(' ')}...` : title;
}

/** What fits under a ring. */
export function ringTitle(title: string, {story_number}: StoriesAttributes): string {
  const count = wholeNumber(story_number, 0);
  if (count === 0 && title.split(' ').length > 2) return firstTwoWords(title);
  // Letters are counted without spaces, but the cut counts them: 'A day at home' has ten letters
  // and stays whole.
  return title.replaceAll(' ', '').length > 10 ? `${title.slice(0, count >= 5 ? 8 : 10)}...` : title;
}

const LONGEST_TAP = 500;
const SWIPE = 50;

/** A longer touch has only held the story. `travel` is positive downwards. */
export function touchKind(milliseconds: number, travel: number): 'hold' | 'up' | 'down' | 'tap' {
  // Time is checked before travel, so a long swipe of 500 ms or more is still a hold. A travel of
  // exactly 50 either way is a tap.
  if (milliseconds >= LONGEST_TAP) return 'hold';
  return travel < -SWIPE ? 'up' : travel > SWIPE ? 'down' : 'tap';
}
