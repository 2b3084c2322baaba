/*
 * Checks the kit's rows, some drawn directly and some as registered blocks on a test form. The
 * registration runs once at load, before any test, because `drawForm` names its fields by block
 * type. The cases cover fallbacks and precedence of styles, which presses reach the action, and
 * what counts and quantities are shown or asked for.
 */
import {render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {drawForm, field, tap} from '#/corvana-ui/fields/test-form';
import {ActionBar} from './action-bar';
import {Badge, BadgeBlock} from './badge';
import {Divider, Spacer, TextList} from './content';
import {LayoutIcon} from './layout-icon';
import {ListItem} from './list-item';
import {PageHead} from './page-head';
import {TableCell} from './table-cell';
import {VariationListing} from './variation-listing';

const views = {ActionBar, BadgeBlock, Divider, LayoutIcon, PageHead, Spacer, TableCell, TextList};
// The keys of `views` become the block names, so `PageHead` is drawn as 'kit/PageHead'.
registerBlockTypes(Object.entries(views).map(([name, View]) => blockType(`kit/${name}`, () => View)));

const corvanaAction = {action: 'GO'};

// The first text holds a backslash and an n as two characters, which the badge must turn into a
// real line break. The number 0 counts as no text.
test.each([
  ['Free\\nGift', 'Free\nGift'],
  [5, '5'],
  [0, ''],
])('a badge of %j reads %j', (text, shown) => {
  expect(render(<Badge text={text} />).container.textContent).toBe(shown);
});

// Each case adds a stronger source of the fill: the theme's primary colour, then the status, then
// `style`, and last the container style in `customStyles`.
test.each([
  [{}, 'rgb(51, 128, 255)'],
  [{status: 'danger'}, 'rgb(203, 65, 65)'],
  [{status: 'danger', style: {backgroundColor: '#000001'}}, 'rgb(0, 0, 1)'],
  [{style: {backgroundColor: '#000001'}, customStyles: {containerStyle: {backgroundColor: '#000002'}}}, 'rgb(0, 0, 2)'],
])('a badge with %j is filled %s', (props, fill) => {
  const {container} = render(<Badge text="New" {...props} />);
  expect(getComputedStyle(container.firstElementChild!).backgroundColor).toBe(fill);
});

test.each([
  ['ActionBar', {title: 'Orders'}, 1],
  ['ActionBar', {title: 'Orders', loading: true}, 0],
  ['TableCell', {title: 'Total', value: '₹90'}, 1],
  ['LayoutIcon', {iconName: 'heart'}, 1],
])('%s with %j runs its action %i times', async (name, attributes, times) => {
  const onAction = vi.fn();
  drawForm([field(`kit/${name}`, {...attributes, corvanaAction})], {onAction});
  await tap(screen.getByRole('button'));
  // `Array(0).fill(...)` is an empty list, so the loading row must not have called the action at
  // all.
  expect(onAction.mock.calls).toEqual(Array(times).fill([corvanaAction]));
});

// The number 0 hides the bubble but the string '0' does not. A missing bubble reads as undefined
// through the optional chaining.
test.each([
  [0, undefined],
  ['0', '0'],
  [12, '12'],
])('an icon with the count %j shows %j', (itemCount, shown) => {
  render(<LayoutIcon clientId="cart" attributes={{iconName: 'shopping-cart', itemCount}} />);
  screen.getByTestId('toolbaricon-cart');
  expect(screen.queryByTestId('cart-count')?.textContent).toBe(shown);
});

test('a page of content blocks, whose head switches the columns', async () => {
  const {page} = drawForm([
    field('kit/PageHead', {title: 'Toys', subTitle: '12 items', description: 'For all ages'}),
    field('kit/BadgeBlock', {text: 'New'}),
    field('kit/Divider'),
    field('kit/Spacer', {height: 'tall'}),
    field('kit/TextList', {text: 'Washable', iconName: 'check'}),
  ]);
  expect(document.body.textContent).toBe('Toys12 itemsFor all agesNewWashable');
  // `entries()` yields [0, 2] and then [1, 1]: the second button is pressed first and gives two
  // columns, then the first button gives one. The column count goes to the page and leaves its
  // form data unset.
  for (const [place, columns] of [2, 1].entries()) {
    await tap(screen.getAllByRole('button')[1 - place]!);
    expect([page().numColumns, page()._formData]).toEqual([columns, undefined]);
  }
});

test('a sold-out row offers the wishlist and follows what its caller knows', async () => {
  const [onSaved, onPress] = [vi.fn(), vi.fn()];
  const staticTexts = {addToWishlistText: 'Keep', addedToWishlistText: 'Kept'};
  const row = (saved?: boolean) => <ListItem title="Bowl" outOfStock="Sold out" {...{saved, onSaved, onPress, staticTexts}} />;
  const {rerender} = render(row());
  await tap('Keep');
  screen.getByText('Kept');
  // The press saved the product, did not reach the row around the button, and no stepper was
  // drawn.
  expect([onSaved.mock.calls, onPress.mock.calls, screen.queryByTestId('stepper-btn-container')]).toEqual([[[true]], [], null]);
  // `saved` goes from undefined to false. Both mean unsaved, but the change itself must undo the
  // flip.
  rerender(row(false));
  screen.getByText('Keep');
});

test.each([
  [0, 'stepper-add', 1],
  [2, 'quantity-increment', 3],
])('a row with %i in the cart: %s asks for %i', async (quatity, control, quantity) => {
  const onQuantityChange = vi.fn();
  render(<ListItem title="Bowl" {...{quatity, onQuantityChange}} />);
  await tap(screen.getByTestId(control));
  expect(onQuantityChange).toHaveBeenCalledExactlyOnceWith(quantity);
});

test('a listing of variations reports the chosen one', async () => {
  const onPress = vi.fn();
  render(
    <VariationListing
      variationTitle="Size"
      variation_list={[
        {label: 'S', value: 's'},
        {label: 'L', value: 'l'},
      ]}
      onPress={onPress}
    />,
  );
  await tap('L');
  // The second argument is the position in the list, counted from 0.
  expect(onPress).toHaveBeenCalledExactlyOnceWith('l', 1);
});
