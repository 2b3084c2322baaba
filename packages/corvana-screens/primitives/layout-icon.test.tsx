/*
 * Checks the count that LayoutIcon shows, its name for screen readers, the handler that a press
 * reaches and the colour of its drawing. Most cases render the icon alone; the colour cases need
 * ThemeProvider and set up the device, the build's colour and the plugin settings before they
 * render.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {ThemeProvider} from '../styles/theme';
import {LayoutIcon, type LayoutIconAttributes} from './layout-icon';

// The string '0' is truthy, so it stays hidden only because the bubble compares the count as a
// number.
test.each([
  [3, '3'],
  ['12', '12'],
  [0, ''],
  ['0', ''],
  [undefined, ''],
])('count %j shows %j', (itemCount, shown) => {
  render(<LayoutIcon clientId="cart" attributes={{iconName: 'shopping-bag', itemCount}} />);
  expect(screen.getByTestId('cart').textContent).toBe(shown);
});

// The count '1' is a string and must still give the singular. An icon that was taken away has no
// name, but its button stays.
test.each<[LayoutIconAttributes, string]>([
  [{iconName: 'shopping-cart', itemCount: 3}, 'Cart, 3 items'],
  [{iconName: 'shopping-cart', itemCount: '1'}, 'Cart, 1 item'],
  [{iconName: 'heart', itemCount: '0'}, 'Wishlist'],
  [{svgXml: '<svg/>', label: 'Menu'}, 'Menu'],
  [{iconName: null}, ''],
])('screen readers call %j "%s"', (attributes, name) => {
  render(<LayoutIcon clientId="icon" attributes={attributes} />);
  screen.getByRole('button', {name});
});

test('a press runs the action, or the handler where nothing can run actions', () => {
  const [onAction, onPress] = [vi.fn(), vi.fn()];
  const corvanaAction = {action: 'OPEN_CART'};
  const {rerender} = render(<LayoutIcon clientId="cart" attributes={{corvanaAction}} onPress={onPress} onAction={onAction} />);
  fireEvent.click(screen.getByTestId('cart'));
  expect(onAction).toHaveBeenCalledExactlyOnceWith(corvanaAction);
  expect(onPress).not.toHaveBeenCalled();
  // The action is still in the attributes, but without onAction nothing can run it, so the press
  // must fall back to onPress.
  rerender(<LayoutIcon clientId="cart" attributes={{corvanaAction}} onPress={onPress} />);
  fireEvent.click(screen.getByTestId('cart'));
  expect(onPress).toHaveBeenCalledOnce();
});

test.each<[string, LayoutIconAttributes, string]>([
  ['in the colour of the light header', {iconColor: '#2b2b2b'}, '#eeeeee'],
  ['without a colour', {}, '#eeeeee'],
  ['in a colour of its own', {iconColor: '#ec6c00'}, '#ec6c00'],
  ['on its white ground over a picture', {iconColor: '#2b2b2b', overlay: true}, '#2b2b2b'],
])('on a dark device an icon %s can be seen', (_, attributes, color) => {
  // Every media query matches, which makes the device a dark one.
  vi.stubGlobal('matchMedia', () => ({matches: true, addEventListener() {}, removeEventListener() {}, addListener() {}}));
  // The same colour as in two of the cases: an icon in it counts as made for a light header and is
  // recoloured, unless it has its white ground.
  adoptBuildConfig({toolbar_text_color: '#2b2b2b'});
  appPluginStoreApi().setPlugins({'app-branding': {id: 'app-branding', settings: {isSystemThemeSwitchEnabled: true}}});
  render(
    <ThemeProvider>
      <LayoutIcon clientId="cart" attributes={{iconName: 'shopping-cart', ...attributes}} />
    </ThemeProvider>,
  );
  expect(screen.getByTestId('cart').innerHTML).toContain(color);
});
