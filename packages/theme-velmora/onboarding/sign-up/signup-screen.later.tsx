/*
 * Shows the sign-up form with words that fetched texts can replace: a gradient header, a scrolling
 * card of four fields with the terms, and a submit button floating over it. Form state and
 * submission come from `useSignUp`, as in the classic form. On mounting, the page texts are
 * fetched into a store; `texts` may be missing until then, so the form carries words of its own
 * and can be used at once.
 */
import {useEffect, useRef} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {Image} from '#/platform/images';
import {hideKeyboard} from '#/platform/input';
import {useKeyboardIsShown} from '#/platform/input/use-keyboard';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {useTimer} from '#/platform/time';
import {Gradient, KeyboardAvoiding, ScrollView, StyleSheet, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {face} from '../../design/face';
import {colors} from '../colors';
import {fetchPageTexts, PAGE, usePageText, usePageTextStore} from '../page-texts';
import {FormTextInput} from '../parts/form-text-input';
import {floatingAt, NextButton} from '../parts/next-button';
import {PageText} from '../parts/page-text';
import {InputEmailIcon, InputPersonIcon, InputPhoneIcon} from '../parts/svg-wrapper';
import friends from '../pictures/friends.svg';
import {onboardingSource} from '../source';
import {TermsRow} from './terms-row';
import {useSignUp} from './use-sign-up';

/**
 * Asks to replace the page, which the classic form's redirect does not.
 */
const toWelcome = {action: 'OPEN_INAPP_PAGE', pageId: 'AuthInfoSubmittedScreen', params: {replacePage: true}};

export default function SignupScreen(props: BlockViewProps) {
  const {control, leadsTo, terms, submit} = useSignUp(props, toWelcome);
  const texts = usePageText(PAGE.signUp);
  const hasKeyboard = useKeyboardIsShown();
  // Held for the email field, which on focus waits 100 ms and then scrolls the list to 150,
  // bringing the lower fields up. The optional call does nothing if the list is gone by then.
  const list = useRef<ScrollView>(null);
  const after = useTimer();
  // Decides the value given to `floatingAt`: 40 on Android while the keyboard is shown, 20
  // otherwise.
  const isAndroid = osName() === 'android';
  // The green reaches up behind the clock.
  const {top} = useSafeAreaInsets();

  // Runs once on mounting. The error handler is the second argument of `then`, so it takes a
  // failed fetch, logs it and leaves the texts as they were.
  useEffect(() => {
    fetchPageTexts().then(usePageTextStore.getState().setPageTexts, (error) =>
      console.error('Error fetching dynamic text:', error),
    );
    // Sent without waiting for the texts, so a slow or failed fetch doesn't hold back the report.
    trackBoth('sign_up_page_viewed', {source: onboardingSource()});
  }, []);

  // The header is pulled up by the inset `top` and pads itself by the larger of a fixed height and
  // `top + 20`. On iOS an inset of 47 gives max(80, 67) = 80, and one of 62 gives max(80, 82) =
  // 82, so the headlines stay at least 20 below the inset.
  return (
    <KeyboardAvoiding style={styles.screen}>
      <View onTouchEnd={hideKeyboard}>
        <Gradient
          colors={['#FBFFEB', '#E9F99A']}
          from={[0, 0]}
          to={[1, 1]}
          style={[styles.header, {marginTop: -top, paddingTop: Math.max(osName() === 'ios' ? 80 : 60, top + 20)}]}
        >
          <View style={styles.headlines}>
            <PageText html={texts?.title} style={styles.title}>
              {"Let's get\nstarted"}
            </PageText>
            <PageText html={texts?.subTitle} style={styles.subTitle}>
              {'Help us get to know you'}
            </PageText>
          </View>
          <Image source={friends} fit="contain" style={styles.picture} />
        </Gradient>
      </View>
      <View style={styles.card}>
        {/* A browser takes the scroll that follows a field's focus for a drag. */}
        <ScrollView
          ref={list}
          keyboardShouldPersistTaps="handled"
          onScrollBeginDrag={hideKeyboard}
          contentContainerStyle={styles.fields}
        >
          <FormTextInput
            control={control}
            name="first_name"
            label="First name*"
            placeholder="Type your first name here..."
            autoComplete="given-name"
            icon={InputPersonIcon}
            {...leadsTo('last_name')}
          />
          <FormTextInput
            control={control}
            name="last_name"
            label="Last name*"
            placeholder="Type your last name here..."
            autoComplete="family-name"
            icon={InputPersonIcon}
            {...leadsTo('email')}
          />
          <FormTextInput
            control={control}
            name="email"
            label="Email ID*"
            placeholder="E.g, name@example.com"
            autoCapitalize="none"
            autoComplete="email"
            keyboardType="email-address"
            icon={InputEmailIcon}
            onFocus={() => after(100, () => list.current?.scrollTo({y: 150, animated: true}))}
            {...leadsTo('phone')}
          />
          <FormTextInput
            control={control}
            name="phone"
            label="Mobile number"
            placeholder="Type your mobile number here..."
            keyboardType="phone-pad"
            icon={InputPhoneIcon}
            editable={false}
            style={styles.locked}
          />
          <TermsRow {...terms} />
        </ScrollView>
        <NextButton title={texts?.cta || 'Submit'} {...submit} style={floatingAt(isAndroid && hasKeyboard ? 40 : 20)} />
      </View>
    </KeyboardAvoiding>
  );
}

/**
 * The card overlaps the header by 20 of its 28 bottom padding, and `overflow` clips the scrolling
 * fields at the rounded corners. The 116 beneath the fields leaves room to scroll the last row
 * clear of the floating button.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.backgroundColor},
  header: {flexDirection: 'row', alignItems: 'center', paddingStart: 20, paddingEnd: 12, paddingBottom: 28},
  headlines: {flex: 1, gap: 8},
  title: {...face('bold', 'exLg', colors.text), lineHeight: 38},
  subTitle: face('book', 'base', colors.text2),
  picture: {width: '44%', maxWidth: 156, height: 140},
  card: {
    flex: 1,
    marginTop: -20,
    overflow: 'hidden',
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: colors.backgroundColor,
  },
  fields: {paddingTop: 24, paddingHorizontal: 16, paddingBottom: 116},
  locked: {backgroundColor: 'transparent'},
});
