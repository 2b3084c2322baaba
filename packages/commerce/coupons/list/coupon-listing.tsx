/*
 * Shows the offered coupons in a full-page modal, below a field for typing a code. The modal
 * follows the page state's applyCouponModalVisible, so another block can open it and a successful
 * apply closes it. Typed codes and pressed cards both go through onApplyCoupon of a single
 * useDiscount call. A refused code leaves the flag alone, and with it the list open.
 */
import {useState} from 'react';
import {usePageState} from '#/corvana-core/state/page-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {ThemeText} from '#/corvana-screens/primitives/theme-text';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {isRtl} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {hideKeyboard, TextInput} from '#/platform/input';
import {List} from '#/platform/lists';
import {Modal} from '#/platform/overlays';
import {SafeAreaView} from '#/platform/safe-area';
import {Spinner, testProps, View} from '#/platform/views';
import {APPLY_FAILED, useDiscount} from '../use-discount';
import {CouponBlock} from './coupon-block';
import {EmptyState} from './empty-state';

/** The coupons of the shop over the whole cart page, and a field for a code that is not among them. */
export function CouponListing({onAction}: BlockViewProps) {
  const {styles, theme} = useStyles(sheet);
  const {t} = useTexts();
  // The rest object holds the messages, loading flags and actions of the hook. Field and cards
  // share this one instance, so applying from a card also disables the field's button and shows
  // its spinner.
  const {couponsList, cartSubTotalAmount, cartTotalQuantity, ...coupon} = useDiscount({onAction});
  const setPageStateVar = usePageState((state) => state.setPageStateVar);
  // The flag is not set until something opens the list; Boolean reads that as closed.
  const isOpen = usePageState((state) => Boolean(state.applyCouponModalVisible));
  // Kept outside the modal, whose content is gone while it is closed.
  const [code, setCode] = useState<string>();
  // Changes the flag only. The typed code is state of this component, so it is there again at the
  // next opening.
  const close = () => setPageStateVar('applyCouponModalVisible', false);
  // Keys and test ids are positions in the sorted list, so coupon-item-0 is the first in the
  // shop's order. Taps are handled while the keyboard is up; otherwise the first press on a card
  // would merely dismiss it.
  return (
    <Modal visible={isOpen} onClose={close} place="full" motion="slide">
      <SafeAreaView style={styles.page}>
        <View style={styles.header}>
          <AppTouchable clientId="close-coupon" accessibilityLabel={t('Close')} style={styles.close} onPress={close}>
            <Icon name="x" size={20} color={theme.colors.text} />
          </AppTouchable>
          <ThemeText fontFamily="bold" size="lg" style={styles.text}>
            APPLY COUPON
          </ThemeText>
        </View>
        <CodeField {...coupon} code={code} setCode={setCode} />
        <ThemeText fontFamily="bold" size="md" style={[styles.text, styles.heading]}>
          Coupons
        </ThemeText>
        <List
          data={couponsList}
          keyExtractor={(_, index) => String(index)}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          ListEmptyComponent={EmptyState}
          renderItem={({item, index}) => (
            <CouponBlock
              testId={`coupon-item-${index}`}
              item={item}
              onApply={coupon.onApplyCoupon}
              cartSubTotalAmount={cartSubTotalAmount}
              cartTotalQuantity={cartTotalQuantity}
            />
          )}
        />
      </SafeAreaView>
    </Modal>
  );
}

/**
 * Picked from the hook's return type so that the field cannot drift from what useDiscount hands
 * out.
 */
interface FieldProps extends Pick<ReturnType<typeof useDiscount>, 'couponMessage' | 'isCouponApplyingLoading' | 'onApplyCoupon'> {
  /**
   * Undefined until the first keystroke, and an empty string once the text has been deleted.
   */
  code: string | undefined;
  setCode(code: string): void;
}

/**
 * The input shows an empty string for an undefined code, which keeps it controlled from the first
 * render. The keyboard's done key and the button lead to the same apply. Of the hook's messages
 * only APPLY_FAILED is printed here, so neither a success nor a refusal by the store puts text
 * under the field.
 */
function CodeField({code, setCode, couponMessage, isCouponApplyingLoading, onApplyCoupon}: FieldProps) {
  const {styles, theme} = useStyles(sheet);
  const {t} = useTexts();
  // The label is faded by appending 66 to the text colour, a hex alpha of 102 out of 255 or 40
  // percent. This needs a theme colour written as six hex digits.
  const {text, placeholder, error} = theme.colors;

  function apply() {
    // The answer stands where the keyboard is.
    hideKeyboard();
    // The code goes on as it was typed, since the hook trims it. Undefined is passed too and ends
    // as APPLY_FAILED there. The promise needs no catch, because the hook turns a thrown error
    // into that message.
    onApplyCoupon(code, {referrer: {name: 'coupon-list-page', type: 'text-input', title: 'Apply'}});
  }

  return (
    <>
      <View style={styles.field}>
        <TextInput
          {...testProps('coupon-input')}
          value={code ?? ''}
          onChangeText={setCode}
          onSubmitEditing={apply}
          placeholder={t('Enter Coupon Code')}
          placeholderTextColor={placeholder}
          autoCapitalize="characters"
          autoCorrect={false}
          returnKeyType="done"
          style={[styles.input, isRtl() && styles.mirrored]}
        />
        <AppTouchable clientId="submit-coupon" style={styles.apply} disabled={isCouponApplyingLoading} onPress={apply}>
          {isCouponApplyingLoading ? (
            <Spinner color={text} />
          ) : (
            <ThemeText fontFamily="bold" color={code ? text : `${text}66`}>
              APPLY
            </ThemeText>
          )}
        </AppTouchable>
      </View>
      {couponMessage === APPLY_FAILED ? (
        <ThemeText color={error} style={styles.failure}>
          {couponMessage}
        </ThemeText>
      ) : null}
    </>
  );
}

/**
 * Input and button have the same height of 52, so the row does not jump when the label gives way
 * to the spinner. The minWidth of 0 lets the input shrink on a narrow screen instead of pushing
 * the button out.
 */
const sheet = createStyleSheet(({colors, fontFamily}) => ({
  page: {flex: 1, backgroundColor: colors.pageBackground},
  header: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16},
  close: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.lightBackground,
  },
  text: {color: colors.text},
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.muted,
    borderRadius: 12,
    backgroundColor: colors.background,
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: 52,
    paddingHorizontal: 16,
    fontSize: 16,
    fontFamily: fontFamily.medium,
    color: colors.text,
  },
  mirrored: {textAlign: 'right'},
  apply: {minWidth: 80, height: 52, alignItems: 'center', justifyContent: 'center'},
  failure: {marginTop: 6, marginHorizontal: 16},
  heading: {marginTop: 24, marginBottom: 12, marginHorizontal: 16},
  list: {paddingHorizontal: 16, paddingBottom: 24},
}));
