/*
 * Checks the kit's basic pieces by rendering them and reading the result: texts, touchables,
 * pictures and layouts. The setup below runs once when the module loads, so the tests share one
 * blocks view and one set of English texts. The text tests are tables whose rows pair props with
 * what must be seen, while the later tests press things and look at the calls that follow.
 */
import {render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import '#/corvana-screens/core-blocks/test-page';
import {setLayoutBlocksView} from '#/corvana-screens/layout/layout';
import {tap} from '#/corvana-ui/fields/test-form';
import {addTexts} from '#/platform/i18n';
import {Text} from '#/platform/views';
import {AppTouchable} from './app-touchable';
import {CorvanaText, type CorvanaTextProps} from './corvana-text';
import {TouchableImage} from './images';
import {Layout} from './layout';

setLayoutBlocksView(BlocksView);
// The entry for 'Dogs: 2' is a trap: the second row below expects that text to come out untouched,
// so 'Never' must not appear.
addTexts('en', {Dogs: 'Hounds', 'Dogs: 2': 'Never', '<b>Cats</b>': '<i>Kittens</i>'});

// The third row fixes an order: entities are decoded, the result is looked up, and only then are
// tags removed, which gives 'Kittens'. In the row with a list, the strings around an element are
// trimmed, translated and followed by a space, but '&amp;' stays encoded.
test.each<[CorvanaTextProps, string]>([
  [{children: 'Dogs'}, 'Hounds'],
  [{children: 'Dogs: 2'}, 'Dogs: 2'],
  [{children: '&lt;b&gt;Cats&lt;/b&gt;'}, 'Kittens'],
  [{children: '<b>Cats</b>', striptags: false}, '<i>Kittens</i>'],
  [{children: [' Dogs ', <Text key="and">+</Text>, '&amp;']}, 'Hounds +&amp; '],
  [{children: 'Dogs', hideText: true, html: true}, ''],
])('text %#', (props, shown) => {
  expect(render(<CorvanaText {...props} />).container.textContent).toBe(shown);
});

// The word 'constructor' is a property that plain objects inherit, so a careless lookup would find
// a function instead of falling back to the dark colour. In the last row the later style replaces
// the font size, 9 by 10, and the colour of the earlier one stays.
test.each<[CorvanaTextProps, string, string]>([
  [{status: 'success', category: 'h1Heading'}, 'rgb(47, 164, 120)', '18px'],
  [{status: 'danger', fontColor: '#010203'}, 'rgb(1, 2, 3)', '15px'],
  [{status: 'constructor', category: 'unknown' as never}, 'rgb(27, 27, 27)', '15px'],
  [{style: [{fontSize: 9, color: '#000001'}, {fontSize: 10}]}, 'rgb(0, 0, 1)', '10px'],
])('a text with %j is %s at %s', (props, ...look) => {
  render(<CorvanaText {...props} testId="text" clientId="other" />);
  const {color, fontSize} = screen.getByTestId('text').style;
  expect([color, fontSize]).toEqual(look);
});

test('markup is drawn as such', async () => {
  render(<CorvanaText html>{'<p>Soft <b>and</b> warm</p>'}</CorvanaText>);
  // The match is on the text of a single element, so 'and' is found only once the bold tag has
  // become an element of its own.
  await screen.findByText('and', undefined, {timeout: 10_000});
});

test('a touchable without feedback still takes presses', async () => {
  const onPress = vi.fn();
  render(<AppTouchable disableTouch testId="first" clientId="second" accessibilityLabel="own" onPress={onPress} />);
  await tap(screen.getByTestId('first'));
  expect(onPress).toHaveBeenCalledOnce();
});

test('a layout loads with its skeleton although the branding asks for a spinner', () => {
  appPluginStoreApi().setPlugins({'app-branding': {id: 'app-branding', settings: {defaultLoadingStyle: true}}});
  render(<Layout loading error="Lost" testID="layout" />);
  // Empty text also shows that loading goes before failure, since 'Lost' would be seen otherwise.
  expect(screen.getByTestId('layout').textContent).toBe('');
});

test('an empty layout offers to go on', async () => {
  const emptyRetry = vi.fn();
  render(<Layout empty emptyRetry={emptyRetry} />);
  screen.getByText('No items');
  await tap('Continue Shopping');
  expect(emptyRetry).toHaveBeenCalledOnce();
});

test('every third press of a picture runs its other action', async () => {
  const run: unknown[] = [];
  const attributes = {
    corvanaAction: {action: 'usual'},
    conditionalClick: true,
    conditionalClickCount: 3,
    conditionalClickAction: {action: 'other'},
  };
  render(<TouchableImage attributes={attributes} onAction={async (action) => run.push(action?.action)} />);
  // Each press is awaited before the next, so the count goes 1, 2, 3 and the fourth press begins a
  // new round.
  for (let press = 0; press < 4; press += 1) await tap(screen.getByRole('button'));
  expect(run).toEqual(['usual', 'usual', 'other', 'usual']);
});
