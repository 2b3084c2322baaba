/*
 * Tests the personal blocks on two levels: the helpers directly, with texts and records, and the
 * blocks as drawn in a shop that is opened once for all tests. Drawn blocks get their pets through
 * the shared profile store, which the test that fills it also empties again.
 */
import {act, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import type {Action} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {forgetCustomer, userPetProfileStore} from '../../stores/stores';
import {draw, openHomeShop} from '../testing';
import {bannerAction} from './banner-action';
import {lineStyles} from './banner-styles';
import {DynamicBannerHelper, readFallbacks} from './placeholders';
import {parseBoldTextAndBackgroundColor} from './segments';

// With `spy` the real functions go on working until a test replaces one of them.
vi.mock('#/platform/device', {spy: true});

// Awaited before `ravi` is built, which reads the profile store while the module loads.
await openHomeShop();

/**
 * The last name holds a placeholder and `$&`, which `String.replace` would read as a pattern. It
 * must come out as it stands, neither filled a second time nor expanded.
 */
const ravi = {
  ...userPetProfileStore.getState().petProfileData,
  firstname: 'Ravi',
  lastname: '{city} $&',
  city: 'Delhi, Pune',
  petDetails: [{name: 'Bruno', speciesName: 'Dog', breedName: 'Beagle'}],
};

// The first row leaves `{petname}` standing although Ravi has a dog called Bruno, because the
// fallbacks do not name it. In the last row the fallbacks cannot be parsed, and the whole text
// stays as it was.
test.each([
  ['{firstname} {petname}', '{"firstname":"there"}', 'Ravi {petname}'],
  ['{city}|{state}|{offer}', '{"city":"town","state":"land","offer":"10%"}', 'town|land|10%'],
  ['{petbreed} {petspecies}', '{\\"petbreed\\":\\"\\",\\"petspecies\\":\\"\\"}', 'Dog Beagle'],
  ['{lastname}', '{"lastname":"","city":"town"}', '{city} $&'],
  ['{firstname} {constructor}', '{broken', '{firstname} {constructor}'],
])('%s with %s gives %s', (text, fallbacks, filled) => {
  expect(DynamicBannerHelper(text, readFallbacks(fallbacks), ravi)).toBe(filled);
});

test('both blocks follow the pets as they come and go', async () => {
  const pet_details = '{"petname":"your pet"}';
  await draw('theme-velmora/dynamic-text-block', {customTextBlock: 'Hi {petname}', pet_details});
  await draw('theme-velmora/new-optimize-custom-dynamic-banner-block', {
    title_styles: {title: 'How is $ {petname}?'},
    pet_details,
  });
  // The blocks are drawn once, before this; inside `act` the change of the store is rendered
  // before the texts are looked up.
  act(() => userPetProfileStore.getState().setPetProfileData(ravi));
  // `getByText` throws unless it finds exactly one match, so no `expect` is needed.
  for (const words of ['Hi Bruno', 'How is', 'Bruno?']) screen.getByText(words);
  act(forgetCustomer);
  for (const words of ['Hi your pet', 'your pet?']) screen.getByText(words);
});

test("a banner's picture follows a window that has become narrower", async () => {
  vi.mocked(useWindowSize).mockReturnValue({width: 300, height: 844});
  const background_image_url = 'https://shop.example/banner.png';
  const {container} = await draw('theme-velmora/new-optimize-custom-dynamic-banner-block', {background_image_url});
  // Put back before the assertion, so a failure does not leave a narrow window to later tests.
  vi.mocked(useWindowSize).mockRestore();
  // The test fires no load event, so this is the width of the unmeasured picture: that of the
  // window, 300.
  expect(container.querySelector('[style*="width: 300px"]')).not.toBeNull();
});

test('a line is cut at its markers', () => {
  // Plain and highlighted segments are expected with a space in front, bold ones without. The
  // empty rest after the last marker still gives a segment, which holds just that space.
  expect(parseBoldTextAndBackgroundColor('Save<b>10%</b>on<bc>food</bc>').map(({kind, text}) => `${kind}:${text}`)).toEqual([
    'plain: Save',
    'bold:10%',
    'plain: on',
    'highlighted: food',
    'plain: ',
  ]);
});

test('an iPhone draws the lines of a banner closer together', () => {
  // The margin of 10.9 is cut to 10, and on iOS becomes 10 * 0.8 = 8. The top padding is 10 * 0.6
  // + 4 = 10 because there is a background; the bottom one is 5 * 0.6 = 3.
  const record = {sub_heading_margin_top: '10.9', sub_heading_padding_top: '10', sub_heading_background_color: '#eee'};
  expect(lineStyles('sub_heading', record, false).box).toMatchObject({marginTop: 10, paddingTop: 10});
  expect(lineStyles('sub_heading', {...record, sub_heading_padding_bottom: '5'}, true).box).toMatchObject({
    marginTop: 8,
    paddingTop: 10,
    paddingBottom: 3,
  });
});

const ownTags = {action: 'OPEN_BY_TAG', tags: [{value: 'toys'}]};
const webView = {action: 'OPEN_WEBVIEW', url: 'https://velmora.example'};

// The user is null throughout. Own tags and an unlisted kind come back unchanged, while the order
// list loses its title.
test.each<[Action, Action]>([
  [ownTags, ownTags],
  [{action: 'OPEN_BY_TAG'}, {action: 'OPEN_BY_TAG', tags: [{label: '#1-cat-food', value: '#1-cat-food'}]}],
  [webView, webView],
  [
    {...webView, action: 'OPEN_DEEPLINK_URL'},
    {action: 'OPEN_URL', params: {url: webView.url}},
  ],
  [{action: 'LIST_ORDER', title: 'Orders'}, {action: 'LIST_ORDER'}],
])("a guest's tap on %j runs %j", (given, run) => {
  expect(bannerAction(given, null)).toEqual(run);
});
