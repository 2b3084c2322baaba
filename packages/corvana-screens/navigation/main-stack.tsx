/*
 * Registers the pages of the app's root stack. A condition computed from app storage picks the
 * bottom page, and the pages that can be put on top are registered whichever way it turns out.
 * When the stored values change that condition, the next draw swaps the bottom route, so
 * navigation to the other one works only after that draw.
 */
import type {ComponentType} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {createStackNavigator, type StackNavigationOptions} from '#/platform/navigation';
import {BlockScreen} from '../page/block-screen';
import {useHeaderOptions} from './appearance';
import {DrawerNav} from './drawer';
import {isOnboardingDue} from './onboarding';
import {SwipeNavigationContainer} from './swipe';

/**
 * Created once for the module; made during a draw, it would be a new component type each time and
 * the stack would lose its state.
 */
const Stack = createStackNavigator();

/** The page comes out of the one below, which stays in sight. */
const modalOptions: StackNavigationOptions = {
  headerShown: false,
  presentation: 'transparentModal',
  cardStyle: {backgroundColor: 'transparent'},
  cardOverlayEnabled: true,
  // The page fades in late while the dimming grows evenly: at progress 0.5 both stand at 0.25, at
  // 0.9 the page is at 0.7 and the overlay at 0.45.
  cardStyleInterpolator: ({current: {progress}}) => ({
    cardStyle: {opacity: progress.interpolate({inputRange: [0, 0.5, 0.9, 1], outputRange: [0, 0.25, 0.7, 1]})},
    overlayStyle: {opacity: progress.interpolate({inputRange: [0, 1], outputRange: [0, 0.5], extrapolate: 'clamp'})},
  }),
};

/** The welcome page or the home screen lies at the bottom, never both; all other pages are put on top. */
export function MainStackScreen() {
  // Both the initial route and the registered bottom page follow this value, so they must be
  // changed together. A name that the filter returns has to be one registered below.
  const isNew = useAppStorage(isOnboardingDue);
  return (
    <Stack.Navigator
      id="main-stack-navigator"
      initialRouteName={isNew ? 'OnboardingScreen' : applyFilters('initial-route-name', 'Home')}
      screenOptions={useHeaderOptions()}
    >
      {isNew ? (
        <Stack.Screen
          name="OnboardingScreen"
          component={BlockScreen}
          options={{headerShown: false}}
          initialParams={{pageId: 'Onboarding'}}
        />
      ) : (
        <Stack.Screen name="Home" component={DrawerNav} options={{title: ''}} />
      )}
      <Stack.Screen name="BlockScreen" component={BlockScreen} options={{title: ' '}} />
      <Stack.Screen
        name="SwipeNavigation"
        getComponent={() => SwipeNavigationContainer as ComponentType<object>}
        options={{title: ' '}}
      />
      <Stack.Screen name="BlockScreenModal" component={BlockScreen} options={modalOptions} />
    </Stack.Navigator>
  );
}
