/*
 * Draws one coupon as a card with a ribbon, its code, a verdict, a description and an Apply
 * button. useCouponItem turns the judged record into the values shown, and its isValid decides the
 * ribbon's colour, the muted text and whether the button works. A press hands the code to the
 * onApply of the list, which does the actual applying.
 */
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {ThemeText} from '#/corvana-screens/primitives/theme-text';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {hideKeyboard} from '#/platform/input';
import {Spinner, testProps, View} from '#/platform/views';
import {useRed} from '../red';
import {type CouponItemProps, useCouponItem} from '../use-coupon-item';
import {RotatedText} from './rotated-text';

/**
 * Taken from the hook's return type, so Verdict can be given the whole model and follows any
 * change to it.
 */
type Coupon = ReturnType<typeof useCouponItem>;

/** One coupon of the list: what it gives, or why not yet. */
export function CouponBlock({testId, onApply, ...props}: CouponItemProps & {testId: string}) {
  const {styles} = useStyles(sheet);
  const model = useCouponItem({...props, onApply});
  const {coupon, badge, description, isValid} = model;
  // This state belongs to one card, so the spinner appears only on the coupon that was pressed.
  const [isApplying, run] = useBusy();

  function apply() {
    hideKeyboard();
    // The code is sent twice: as the coupon to apply and as the title that tells where the press
    // came from. Without an onApply nothing is sent.
    return run(() => onApply?.(coupon, {referrer: {name: 'coupon-list-page', type: 'list-item', title: coupon}}));
  }

  return (
    <View style={styles.card} {...testProps(testId)}>
      <RotatedText text={badge} disabled={!isValid} testId={`${testId}-rotated-text`} />
      <View style={styles.body}>
        <ThemeText fontFamily="bold" size="lg" style={styles.text} {...testProps(`${testId}-coupon`)}>
          {coupon}
        </ThemeText>
        <Verdict {...model} />
        <View style={styles.foot}>
          <ThemeText
            numberOfLines={3}
            style={[styles.text, styles.description, !isValid && styles.muted]}
            {...testProps(`${testId}-description`)}
          >
            {description}
          </ThemeText>
          <AppTouchable
            clientId={`${testId}-apply`}
            disabled={!isValid || isApplying}
            style={[styles.apply, !isValid && styles.disabled]}
            onPress={apply}
          >
            {isApplying ? (
              <Spinner size={18} color="#FFFFFF" />
            ) : (
              <ThemeText fontFamily="medium" style={styles.applyText}>
                Apply
              </ThemeText>
            )}
          </AppTouchable>
        </View>
      </View>
    </View>
  );
}

/**
 * An undefined isValid counts as refused, and a refusal without a message shows nothing at all.
 */
function Verdict({isValid, validMessage, calulatedSavings, calulatedSavingsValue, disableCalculations}: Coupon) {
  const {theme} = useStyles();
  const red = useRed();
  if (!isValid) return validMessage ? <ThemeText color={red}>{validMessage}</ThemeText> : null;
  // Savings appear only while calculations are explicitly not disabled. Number is needed because a
  // fixed value arrives as a string: '50' is shown, 0 is not, and a missing value becomes NaN,
  // which the negated comparison also hides.
  if (disableCalculations !== false || !(Number(calulatedSavingsValue) > 0)) return null;
  return (
    <ThemeText color={theme.colors.success}>
      <ThemeText>Save</ThemeText> <ThemeText fontFamily="bold">{calulatedSavings}</ThemeText>{' '}
      <ThemeText>on this order!</ThemeText>
    </ThemeText>
  );
}

/**
 * The hidden overflow clips the ribbon to the card's round corners. The muted and disabled styles
 * only replace a colour, so they must come after the base style in the arrays above.
 */
const sheet = createStyleSheet(({colors, utils}) => ({
  card: {
    flexDirection: 'row',
    marginBottom: 18,
    borderWidth: 1,
    borderColor: colors.lightBackground,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: colors.background,
  },
  body: {flex: 1, gap: 6, padding: 12},
  text: {color: colors.text},
  foot: {flex: 1, flexDirection: 'row', alignItems: 'flex-end', gap: 12},
  description: {flex: 1, alignSelf: 'flex-start'},
  muted: {color: utils.hexToRGBA(colors.text, 0.6)},
  apply: {width: 100, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 8, backgroundColor: '#000000'},
  disabled: {backgroundColor: '#A8ADB0'},
  applyText: {color: colors.primaryButtonText},
}));
