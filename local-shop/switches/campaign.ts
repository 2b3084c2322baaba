/*
 * Dresses the home page for a campaign: one apply lists three plugins with their settings, then
 * edits the present home page in place. Pictures and the shelves that the buttons open come from
 * the shared parts of the shop's pages.
 */
import {picture, shelves} from '../project/pages/velmora/parts';
import type {Switch} from './switch';

const pages = [{value: 'home'}];
/**
 * Callers put the result under a corvanaAction key of their own, so a shelf ends two levels deep:
 * {corvanaAction: {corvanaAction: shelf}}.
 */
const opens = (corvanaAction: object) => ({corvanaAction});
const orange = {backgroundColor: '#EF6C00'};

const slide = (id: string, sliderTitle: string, face: string, shelf: object) => ({
  id,
  sliderTitle,
  thumbnailImage: picture(face),
  buttonText: 'Shop now',
  corvanaAction: opens(shelf),
  buttonContainerStyle: orange,
  sliderContainerStyle: {backgroundColor: '#FFF1E5'},
});

export const campaign: Switch = {
  shows: 'The home page with a pop-up, a floating button and messages that take turns.',
  apply({plugin, page}) {
    plugin('in-app-notification-modal', {
      contentKey: 'dog-food-week',
      image: {...picture('banner-dog-food'), meta: {width: 1080, height: 540}},
      remindCount: '2',
      corvanaAction: opens(shelves.dogFood),
      buttonStyle: orange,
    });
    // Above the messages and the bar that leads to the cart.
    plugin('home-float-button', {
      pages,
      image: picture('deals-button'),
      verticalMargin: 140,
      corvanaAction: opens(shelves.deals),
    });
    plugin('sticky-slider', {
      pages,
      contentKey: 'dog-food-week',
      reloadCount: 4,
      sliderList: [
        slide('dogs', 'Dog food up to 25% off', 'face-max', shelves.dogFood),
        slide('cats', 'New tastes for fussy cats', 'face-bella', shelves.catFood),
      ],
    });
    // Empties both bars but leaves the rest of the page, as Object.assign replaces just these two
    // keys.
    page('home', (home) => Object.assign(home, {stickyHeader: {blocks: []}, stickyFooter: {blocks: []}}));
  },
};
