/*
 * Checks who answers a press on back while a web view is open: the history of the framed page, a
 * function supplied by the page, or the screen itself. The phone's button is replaced by a list of
 * handlers that `pressBack` runs through, and `visit` plays the framed page by posting the message
 * that reports its address.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {useLayoutEffect} from 'react';
import {expect, test, vi} from 'vitest';
import type {BlockViewProps} from '#/corvana-core/types';
import {createStackNavigator, NavigationContainer, pop, push, useNavigation} from '#/platform/navigation';
import {Text} from '#/platform/views';
import {setFramedHosts} from '#/platform/web-view';
import {CorvanaWebView} from './web-view-block';

/**
 * `vi.mock` is lifted above the imports, so the list that its factory uses has to be hoisted too.
 */
const handlers = vi.hoisted(() => [] as (() => boolean)[]);
vi.mock('#/platform/app', async (original) => ({
  ...(await original<object>()),
  onBackPress(handler: () => boolean) {
    handlers.push(handler);
    // Unsubscribing takes the handler out, so a screen that has left is not asked again.
    return () => void handlers.splice(handlers.indexOf(handler), 1);
  },
}));
/** As the phone does it: the newest handler is asked first. */
const pressBack = () => act(() => [...handlers].reverse().find((handler) => handler()) !== undefined);

setFramedHosts(['shop.example']);
const Stack = createStackNavigator();
const onAction = vi.fn(async () => undefined);

const source = {uri: 'https://shop.example/a'};
const Empty = () => null;

function Page({route}: {route: {params?: object}}) {
  const navigation = useNavigation();
  // A rival for the header: the second test looks for a button labelled as back, so the web view's
  // own button has to win over this text.
  useLayoutEffect(() => navigation?.setOptions({headerLeft: () => <Text>The button of the page</Text>}), [navigation]);
  return <CorvanaWebView {...({attributes: {source, ...route.params}, onAction} as unknown as BlockViewProps)} />;
}

function openPage(attributes: object) {
  // `Home` lies underneath, so that there is a screen to return to, and without animation a closed
  // screen is gone at once.
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{animation: 'none'}}>
        <Stack.Screen name="Home" component={Empty} />
        <Stack.Screen name="Web" component={Page as never} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => push('Web', attributes));
}

function visit(url: string) {
  const {contentWindow} = document.querySelector('iframe')!;
  const data = {webView: 'page', url, title: ''};
  // Origin and source are those of the frame, as they would be for a message that the page itself
  // had posted.
  act(
    () => void window.dispatchEvent(new MessageEvent('message', {data, origin: 'https://shop.example', source: contentWindow})),
  );
}

test('the back button leads through the pages first, then out of the screen', () => {
  openPage({});
  visit('https://shop.example/a');
  visit('https://shop.example/b');
  pressBack();
  expect(document.querySelector('iframe')).not.toBeNull();
  // The frame loads nothing in the test, so its return to the first page is reported by hand.
  // Nothing is left behind it then, and the next press closes the screen.
  visit('https://shop.example/a');
  pressBack();
  expect(document.querySelector('iframe')).toBeNull();
});

test('a page may answer the back buttons of its screen and of the phone, only while it is in front', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const answer = vi.fn(() => true);
  const getOnBackButtonPressFunction = vi.fn((_back: object) => answer);
  openPage({getOnBackButtonPressFunction});
  visit('https://shop.example/a');
  visit('https://shop.example/b');
  // The header's button makes the first call and the phone's button the second, so both lead to
  // the same function.
  fireEvent.click(screen.getByLabelText(/back/i));
  await vi.waitFor(() => expect(answer).toHaveBeenCalledTimes(1));
  pressBack();
  expect(answer).toHaveBeenCalledTimes(2);
  expect(getOnBackButtonPressFunction).toHaveBeenLastCalledWith(
    expect.objectContaining({currentUrl: 'https://shop.example/b', canGoBack: true, canGoForward: false, onAction}),
  );
  // With another screen in front the press must not reach the page, so the count stays at 2.
  act(() => push('Home'));
  pressBack();
  act(() => pop());
  expect(answer).toHaveBeenCalledTimes(2);
});
