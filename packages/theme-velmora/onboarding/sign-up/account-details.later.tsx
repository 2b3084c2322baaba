/*
 * Holds the greeting on screen for two seconds and then mounts a sign-up form in its place,
 * handing it the block's props. The `showNewOnboardingFlow` setting picks between `SignupScreen`
 * and the classic `AccountDetails`.
 */
import {useEffect, useState} from 'react';
import {isExactlyOne} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {useTimer} from '#/platform/time';
import {View} from '#/platform/views';
import {getSettings} from '../../settings/settings';
import {AccountDetails} from './classic/account-details';
import SignupScreen from './signup-screen.later';
import {Onboarding} from './splash';

const SPLASH_TIME = 2000;

/** Where a shopper without an account arrives after the code. */
export default function OtpLoginAccountDetails(props: BlockViewProps) {
  const [isSplashShown, setSplashShown] = useState(true);
  const {height} = useWindowSize();
  const after = useTimer();
  useEffect(() => after(SPLASH_TIME, () => setSplashShown(false)), [after]);
  // The setting is read again at every render, and a different answer would mount the other form
  // with fresh state.
  const Form = isExactlyOne(getSettings().showNewOnboardingFlow) ? SignupScreen : AccountDetails;
  return <View style={{height, backgroundColor: '#FDFFF1'}}>{isSplashShown ? <Onboarding /> : <Form {...props} />}</View>;
}
