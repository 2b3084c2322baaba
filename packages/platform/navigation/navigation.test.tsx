/*
 * Drives the navigation module through real navigators drawn in a test document. Tests render a
 * container, move with `push`, `navigate` or `popToTop`, or click, and then compare the root
 * state's route names, the drawn text or the recorded focus calls. Every container attaches to the
 * one `navigationRef`, so the moves need no component, but they take effect only once it is ready.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {Pressable, Text} from 'react-native';
import {expect, test, vi} from 'vitest';
import {pause} from '#/platform/time';
import {Touchable} from '#/platform/views';
import {
  createBottomTabNavigator,
  createStackNavigator,
  HeaderBackButton,
  NavigationContainer,
  navigate,
  navigationRef,
  popToTop,
  push,
  useIsFocused,
  useLeaveGuard,
  useRoute,
  useScreenFocus,
} from './index';

const Stack = createStackNavigator();
const focus = vi.fn();

function Page() {
  const {key, name, params} = useRoute()!;
  const {title = name} = (params ?? {}) as {title?: string};
  // Title and effect both go into `focus`, so its calls show the order in which screens came and
  // went.
  useScreenFocus(() => {
    focus(`${title} seen`);
    return () => focus(`${title} left`);
  });
  return <Text>{`${title}${useIsFocused() ? '' : ' (below)'}${key ? '' : '?'}`}</Text>;
}

/**
 * Does nothing at first, so a guarded screen stays; a test that assigns another one changes the
 * answer without a new render, since `Form` reads the variable at each call.
 */
let ask: (leave: () => void) => void = () => {};
function Form() {
  useLeaveGuard(true, (leave) => ask(leave));
  return (
    <Pressable onPress={() => navigationRef.goBack()}>
      <Text>Back</Text>
    </Pressable>
  );
}

async function open() {
  focus.mockClear();
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{headerShown: false}}>
        <Stack.Screen name="Home" component={Page} />
        <Stack.Screen name="Product" component={Page} />
        <Stack.Screen name="Form" component={Form} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // Lets pending effects and promises finish; before the container is ready `push` would only
  // warn.
  await act(async () => {});
}

test('the way back is drawn without a file, which a page that is opened without network would lack', async () => {
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Page} options={{headerLeft: (button) => <HeaderBackButton {...button} />}} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const button = await screen.findByRole('button');
  expect([button.querySelectorAll('svg path').length, button.querySelectorAll('img, [style*="url("]').length]).toEqual([1, 0]);
});

const Tabs = createBottomTabNavigator();
const Home = () => (
  <Tabs.Navigator screenOptions={{headerShown: false}}>
    <Tabs.Screen name="Shop" component={Page} />
    <Tabs.Screen name="Orders" component={Page} />
  </Tabs.Navigator>
);

const settle = () => act(() => pause(30));
/**
 * Undefined until a container has a state.
 */
const names = () => navigationRef.getRootState()?.routes.map(({name}) => name);

test('a screen knows when it is seen and when another one covers it', async () => {
  await open();
  act(() => push('Product', {title: 'Ball'}));
  await settle();
  screen.getByText('Home (below)');
  screen.getByText('Ball');
  act(() => navigationRef.goBack());
  await settle();
  screen.getByText('Home');
  // Ball comes before Home's end: its effect starts on mounting, while Home waits for the blur
  // event.
  expect(focus.mock.calls.flat()).toEqual(['Home seen', 'Ball seen', 'Home left', 'Ball left', 'Home seen']);
});

test('navigating to a screen that lies below goes back to it; pushing always opens another one', async () => {
  await open();
  act(() => push('Product'));
  act(() => push('Product'));
  expect(names()).toEqual(['Home', 'Product', 'Product']);
  // The `pop` option takes off both products; without it a second Home could be put on top.
  act(() => navigate('Home'));
  expect(names()).toEqual(['Home']);
});

test('whoever waits for the way back goes on when the screens above have gone', async () => {
  await open();
  act(() => push('Product', {title: 'Ball'}));
  await settle();
  // No `settle` is needed: the promise waits until Ball's card is unmounted, or for one second at
  // the longest.
  await act(() => popToTop());
  expect(screen.queryByText(/Ball/)).toBeNull();
});

test('a form that is not saved is left only after a yes', async () => {
  await open();
  act(() => push('Form'));
  await settle();
  fireEvent.click(screen.getByText('Back'));
  expect(names()).toEqual(['Home', 'Form']);
  // `leave` dispatches the held action again, so this time the same tap gets through.
  ask = (leave) => leave();
  fireEvent.click(screen.getByText('Back'));
  expect(names()).toEqual(['Home']);
});

const Opener = () => (
  <Touchable onPress={() => push('Product')}>
    <Text>Open</Text>
  </Touchable>
);

test('two taps that both reach a page open one, as on a phone that is slow to draw what the first has opened', async () => {
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{headerShown: false}}>
        <Stack.Screen name="Home" component={Opener} />
        <Stack.Screen name="Product" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const link = await screen.findByText('Open');
  // Events fired straight at the element pass beneath any cover, so the cover alone could not stop
  // the second one.
  for (const _ of ['first', 'second']) fireEvent.click(link);
  expect(names()).toEqual(['Home', 'Product']);
  act(() => navigationRef.goBack());
  // After the way back the same link must work again.
  fireEvent.click(link);
  expect(names()).toEqual(['Home', 'Product']);
});

test('a page that has just come is kept from second taps for a moment, but a tab is not', async () => {
  const {container} = render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{headerShown: false}}>
        <Stack.Screen name="Home" component={Home} />
        <Stack.Screen name="Product" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // The cover is drawn beside the navigator, as a second child of the container.
  const isCovered = () => container.childElementCount > 1;
  await settle();
  // Changes the focused tab but no route key, so the layers stay equal and no cover comes.
  act(() => navigate('Orders'));
  await settle();
  expect(isCovered()).toBe(false);
  act(() => push('Product'));
  expect(isCovered()).toBe(true);
  await waitFor(() => expect(isCovered()).toBe(false));
});
