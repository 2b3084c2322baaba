// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {act, render} from '@testing-library/react';
import type {ComponentType, PropsWithChildren} from 'react';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import type {Action, BlockViewProps, DataSourceDescriptor, InAppPageDefinition} from '#/corvana-core/types';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {SafeAreaProvider} from '#/platform/safe-area';
import {pause} from '#/platform/time';
import {Text} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';
import {BlockScreen, type ScreenParams} from './block-screen';

/** For the tests: a shop of a few pages in the stack that the app has, with blocks that show a text. */

type TextAttributes = {text?: unknown; corvanaAction?: Action; dataSource?: DataSourceDescriptor};

/**
 * String() draws whatever it is given, so a missing text shows as "undefined". With a
 * corvanaAction the text becomes a button, which lets a test open another page by a press.
 */
const TextBlock = ({attributes: {text, corvanaAction}, onAction}: BlockViewProps<TextAttributes>) =>
  corvanaAction ? (
    <AppTouchable onPress={() => onAction(corvanaAction)}>
      <Text>{String(text)}</Text>
    </AppTouchable>
  ) : (
    <Text>{String(text)}</Text>
  );

// Runs on import, so the block type is known before a test draws its first page.
registerBlockTypes([{name: 'test/text', View: TextBlock}]);
syncBlockStore();

/**
 * A text in `more` replaces the first argument, as it is spread after it.
 */
export const textBlock = (text: string, more: TextAttributes = {}) => ({name: 'test/text', attributes: {text, ...more}});

/** A page that shows a text. */
export function registerPage(pageId: string, text: string, more: InAppPageDefinition = {}): void {
  // Spread last, `more` replaces whole fields: {blocks: []} leaves no text block, and Page then
  // shows PageFailure unless `more` also brings a sticky header, a footer or page types.
  corvana.pages.registerPage(pageId, {title: pageId, blocks: [textBlock(text)], ...more});
}

const Stack = createStackNavigator();
const metrics = {frame: {x: 0, y: 0, width: 390, height: 844}, insets: {top: 0, bottom: 0, left: 0, right: 0}};

/** Starts with the page of the given route parameters. */
export async function openShop(
  params: ScreenParams & {fromTab?: boolean},
  wrapper?: ComponentType<PropsWithChildren>,
): Promise<void> {
  // All three routes draw BlockScreen. Only "Start" has its parameters from here; the others get
  // theirs from the push in `open`. The query client is the one shared instance, so what it holds
  // can outlast a single shop.
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <AppStateProvider createStore={createAppStateStore()}>
        <QueryClientProvider client={queryClient}>
          <NavigationContainer>
            <Stack.Navigator screenOptions={{title: ' '}}>
              <Stack.Screen name="Start" component={BlockScreen as never} initialParams={params} />
              <Stack.Screen name="BlockScreen" component={BlockScreen as never} />
              <Stack.Screen name="BlockScreenModal" component={BlockScreen as never} options={{headerShown: false}} />
            </Stack.Navigator>
          </NavigationContainer>
        </QueryClientProvider>
      </AppStateProvider>
    </SafeAreaProvider>,
    {wrapper},
  );
  await settle();
}

/**
 * Keeps act open during the pause, so that effects and answers arriving meanwhile are drawn before
 * the test goes on. Slower work needs another call.
 */
export const settle = () => act(() => pause(30));

/**
 * The screen must be a route name of the stack above; "BlockScreenModal" opens the page without
 * the navigator's header.
 */
export async function open(action: Action, screen = 'BlockScreen'): Promise<void> {
  act(() => push(screen, {action}));
  await settle();
}

/**
 * Needs a shop that is open and a page that `open` or a press has put on top of the first.
 */
export async function goBack(): Promise<void> {
  act(() => navigationRef.goBack());
  await settle();
}
