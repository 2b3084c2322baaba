/*
 * Checks that NewSwiper draws the chosen variant's picture on its very first render.
 */
import {render} from '@testing-library/react';
import {createRef} from 'react';
import {expect, test} from 'vitest';
import {NewSwiper} from './swiper';

test("the gallery begins at the variant's picture, before anything can move its pages", () => {
  const imageList = ['blue', 'red'].map((colour) => ({uri: `https://shop.example/${colour}.png`, thumbnail: `${colour}.png`}));
  const attributes = {isMedia: false, index: 2, imageList, media: [], smallPagination: false, centerPagination: false};
  const {container} = render(
    <NewSwiper
      swiperRef={createRef()}
      openImage={() => {}}
      size={{width: 390, height: 390}}
      attributes={{...attributes, customDotColor: undefined}}
    />,
  );
  // The index counts from 1, so 2 means page 1, the red picture. The check runs directly after
  // rendering, before the delayed jump of useFollowVariant can help.
  expect([...container.querySelectorAll('img')].map(({src}) => src)).toEqual([expect.stringContaining('red')]);
});
