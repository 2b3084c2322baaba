/*
 * Lays out the classic sign-up form: a gradient header with a greeting and picture, and below it a
 * card with four inputs, the terms and the submit button. `useSignUp` holds the form's state, and
 * what it returns is spread over the children: `control` binds the inputs, `leadsTo` chains them
 * by the keyboard's next key, and the tick in `terms` decides whether `submit` is enabled. The
 * same hook serves `SignupScreen`, so a change to it reaches both forms.
 */
import {useEffect} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {hideKeyboard} from '#/platform/input';
import {Gradient, PageScrollView, StyleSheet} from '#/platform/views';
import {colors} from '../../colors';
import {Moving, risingBy} from '../../parts/moving';
import {NextButton} from '../../parts/next-button';
import {InputEmailIcon, InputPersonIcon, InputPhoneIcon} from '../../parts/svg-wrapper';
import friends from '../../pictures/friends.svg';
import {GetStarted} from '../splash';
import {TermsRow} from '../terms-row';
import {useSignUp} from '../use-sign-up';
import {useOlderEvents} from './events';
import {InputFormItem} from './input-form-item';

const toWelcome = {action: 'OPEN_INAPP_PAGE', pageId: 'ContinueShopping'};

export function AccountDetails(props: BlockViewProps) {
  const {control, leadsTo, terms, submit} = useSignUp(props, toWelcome);
  // Header and card get the same movement, built from half the window's height, so the card keeps
  // its overlap with the header while both move.
  const rising = risingBy(useWindowSize().height / 2);
  useEffect(hideKeyboard, []);
  useOlderEvents('view_sign_up', 'Signup Page Viewed');
  // Spread first into the inputs, so a prop written after it wins. The placeholder colour travels
  // on through `InputFormItem`'s `rest` and replaces that component's own default.
  const field = {control, placeholderTextColor: colors.disabled};

  return (
    <PageScrollView style={styles.screen} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      <Moving y={rising}>
        <Gradient colors={['#FDFFF1', '#D8F44F']} from={[0, 0]} to={[1, 0]} style={styles.header}>
          <GetStarted />
          <Image source={friends} fit="contain" style={styles.picture} />
        </Gradient>
      </Moving>
      <Moving y={rising} style={styles.card}>
        <InputFormItem
          {...field}
          name="first_name"
          label="First name*"
          placeholder="First name*"
          icon={InputPersonIcon}
          {...leadsTo('last_name')}
        />
        <InputFormItem
          {...field}
          name="last_name"
          label="Last name*"
          placeholder="Last name*"
          icon={InputPersonIcon}
          {...leadsTo('email')}
        />
        <InputFormItem
          {...field}
          name="email"
          label="Email"
          placeholder="Email*"
          icon={InputEmailIcon}
          keyboardType="email-address"
          autoCapitalize="none"
          {...leadsTo('phone')}
        />
        <InputFormItem
          {...field}
          name="phone"
          label="Mobile number"
          placeholder="Mobile number"
          icon={InputPhoneIcon}
          editable={false}
          textColor={colors.btnTextDisabled}
        />
        <TermsRow {...terms} />
        <NextButton title="Submit" pill {...submit} style={styles.submit} />
      </Moving>
    </PageScrollView>
  );
}

/**
 * The card's margin of -20 draws it over the header's foot, so the gradient shows behind its
 * rounded corners.
 */
const styles = StyleSheet.create({
  screen: {flex: 1},
  content: {flexGrow: 1},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 40,
    paddingStart: 20,
    paddingBottom: 12,
  },
  picture: {width: 170, height: 200},
  card: {
    flexGrow: 1,
    marginTop: -20,
    padding: 20,
    paddingTop: 32,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: colors.white,
  },
  submit: {marginTop: 24},
});
