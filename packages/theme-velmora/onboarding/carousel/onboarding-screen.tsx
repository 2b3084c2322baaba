/*
 * Draws a looping carousel of welcome pictures above a panel with dots, a login button and, if the
 * page data wants it, a skip link. The carousel reports its index to `settle`, which moves the
 * dots. Both buttons go through one shared guard, send their analytics events and then hand an
 * action to `onAction`.
 */
import {memo, useEffect, useRef, useState} from 'react';
import {isExactlyOne} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Carousel} from '#/platform/carousel';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {useIsFocused} from '#/platform/navigation';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {face, onOrange} from '../../design/face';
import {getSettings} from '../../settings/settings';
import {onboardingSource} from '../source';
import {Dots} from './dots';
import {OPEN_LOGIN, readPageData, SECONDS_PER_SLIDE} from './page-data';

/**
 * Counted from 0, so this is the fourth slide.
 */
const LAST_SLIDE = 3;

/**
 * The login action with a second action inside its params, which names the page to go to next.
 * `logIn` takes it in the new flow in place of the page's own `onClick`.
 */
const loginThenWelcome = {
  ...OPEN_LOGIN,
  params: {redirectAction: {action: 'OPEN_INAPP_PAGE', pageId: 'AuthInfoSubmittedScreen', params: {resetNavigation: true}}},
};

/** The first screen that a new shopper sees. */
export const OnboardingScreen = memo(function OnboardingScreen({onAction}: BlockViewProps) {
  // Read once, when the screen mounts: settings that change later don't swap the pictures or the
  // flow under the shopper's hands.
  const [page] = useState(() => readPageData(getSettings().onBoardingPageData));
  const [isNewFlow] = useState(() => isExactlyOne(getSettings().showNewOnboardingFlow));
  const {width, height} = useWindowSize();
  // Without focus the carousel gets no autoplay interval. With focus, a delay of "3" gives 3000
  // ms, while 0, an empty text or a word falls back to 5000 ms.
  const isInFront = useIsFocused();
  const [shown, setShown] = useState(0);
  // A ref, since a change of it needs no new drawing. The carousel loops and can reach the last
  // slide again, but the event is to be sent once per mount.
  const hasSeenAll = useRef(false);
  // One guard for both buttons, so that a double tap, or a tap on skip while the login is still
  // opening, doesn't start a second action.
  const [, oneAtATime] = useBusy();
  const source = onboardingSource();
  // The setting may hold null here, hence the empty object. `onClick` falls back to the login page
  // if the setting's button names no action.
  const {btnTxt, btnTxtColor, btnColor, showRightIcon, onClick = OPEN_LOGIN} = page.finalbutton ?? {};

  useEffect(() => trackBoth('onboarding_screen_view', {source}), [source]);

  function settle(index: number) {
    if (index === LAST_SLIDE && !hasSeenAll.current) {
      hasSeenAll.current = true;
      trackBoth('onboarding_all_screens_viewed', {page: 1});
    }
    setShown(index);
  }

  function logIn() {
    trackBoth('onboarding_get_started_clicked', {});
    trackBoth('login_button_click', {source});
    // The result goes back to the guard that called this function.
    return onAction(isNewFlow ? loginThenWelcome : onClick);
  }

  function skip() {
    trackBoth('onboarding_skip_button_clicked', {});
    trackBoth('login_skipped', {source});
    return onAction(page.onSkipClick);
  }

  return (
    <View style={{minHeight: height, backgroundColor: page.pageBackgroundColor}}>
      <Carousel
        testID="onboarding-slides"
        items={asList<string>(page.images)}
        draw={(address, place) => (
          <Image
            source={address}
            accessibilityLabel={page.imageTexts?.[place]}
            fit="contain"
            style={[styles.picture, {width, height: height - 260}]}
          />
        )}
        pageWidth={width}
        height={height - 200}
        loop
        autoplayMs={isInFront ? (Number(page.autoPlayDelay) || SECONDS_PER_SLIDE) * 1000 : undefined}
        onIndex={settle}
      />
      <View style={styles.panel}>
        <Dots shown={shown} color={page.skipTextColor} />
        <Touchable
          accessibilityRole="button"
          accessibilityLabel={btnTxt}
          activeOpacity={0.8}
          onPress={() => oneAtATime(logIn)}
          style={[styles.button, {backgroundColor: btnColor}]}
        >
          <Text maxFontSizeMultiplier={MOST_IN_BUTTON} style={[onOrange, {color: btnTxtColor}]}>
            {btnTxt}
          </Text>
          {showRightIcon ? <Chevron size={24} color={btnTxtColor} /> : null}
        </Touchable>
        {page.showSkip ? (
          <Touchable
            accessibilityRole="button"
            accessibilityLabel={page.skipText}
            onPress={() => oneAtATime(skip)}
            style={styles.skip}
          >
            <Text style={[face('medium', 'md', page.skipTextColor), styles.underlined]}>{page.skipText}</Text>
          </Touchable>
        ) : null}
      </View>
    </View>
  );
});

/** A larger label would be wider than its button on a small phone. */
const MOST_IN_BUTTON = 1.6;

/**
 * The picture's top margin of 60 and its height of `height - 260` add up to the carousel's `height
 * - 200`, so these numbers have to change together.
 */
const styles = StyleSheet.create({
  picture: {marginTop: 60, borderRadius: 12},
  panel: {paddingTop: 8, paddingHorizontal: 20},
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    height: 54,
    marginTop: 28,
    borderRadius: 6,
  },
  skip: {alignSelf: 'center', marginTop: 8, padding: 12},
  underlined: {textDecorationLine: 'underline'},
});
