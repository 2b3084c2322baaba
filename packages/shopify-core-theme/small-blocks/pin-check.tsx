/*
 * Draws one card with two faces: a field with a "Check" button, or the delivery details for the
 * PIN. `usePinCheck` holds the PIN, the request and the result, and `result.loaded` picks the
 * face. Submitting the field and pressing the button both call `check`; "Change Pin" in the card's
 * heading calls `changePin`. Custom styles reach either face through `slots`.
 */
import {PINCODE_LENGTH} from '#/commerce/addresses/pincode';
import {type PinCheckResult, usePinCheck} from '#/commerce/product/use-pin-check';
import type {BlockViewProps} from '#/corvana-core/types';
import {useStyles} from '#/corvana-screens/styles/sheet';
import {t} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {BlockCard} from '#/corvana-ui/cards/block-card';
import {Button} from '#/corvana-ui/controls/button';
import {Input} from '#/corvana-ui/controls/input';
import {Icon} from '#/platform/icons';
import {StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';

/**
 * The parts that styles from outside can reach. All are optional, so each use has to cope with a
 * missing slot.
 */
type Slots = Partial<
  Record<
    'container' | 'button' | 'success_container' | 'success_icon' | 'success_text' | 'success_cod_text',
    ViewStyle & TextStyle
  >
>;

const DARK = '#1B1B1B';

/**
 * `live` goes to `aria-live`: with "polite" a screen reader speaks the result when it appears,
 * with "off" it stays silent, as for a result that comes unasked when the page opens.
 */
type DeliveryProps = {result: PinCheckResult; live: 'polite' | 'off'; slots?: Slots};

function Delivery({result: {deliveryType, deliverybyDate, cod_available}, live, slots}: DeliveryProps) {
  // Only this exact word means no delivery; any other type is drawn as deliverable. The flag picks
  // the colour and also leaves out the COD line, which would mean nothing without a delivery.
  const isDeliverable = deliveryType !== 'Undeliverable';
  // The icon takes its colour as a prop and not from a style, so the `color` of the icon slot is
  // read out separately and wins over this one.
  const color = isDeliverable ? DARK : '#CB4141';
  return (
    <View style={[styles.result, slots?.success_container]}>
      <View style={slots?.success_icon}>
        <Icon name="truck" size={24} color={(slots?.success_icon?.color as string | undefined) ?? color} />
      </View>
      <View style={styles.lines}>
        <ThemeText aria-live={live} fontFamily="bold" size="lg" color={color} style={slots?.success_text}>
          {deliveryType}
        </ThemeText>
        {deliverybyDate ? (
          <ThemeText aria-live={live} style={slots?.success_text}>{`${t('Delivery by')} ${deliverybyDate}`}</ThemeText>
        ) : null}
        {isDeliverable && (
          <ThemeText fontFamily="bold" color={cod_available ? '#2FA478' : DARK} style={slots?.success_cod_text}>
            {cod_available ? 'COD Available' : 'COD Not Available'}
          </ThemeText>
        )}
      </View>
    </View>
  );
}

/** Tells whether and when the page's product reaches a PIN code. */
export function PinCheck({attributes, onAction}: BlockViewProps<{accessButtonColor?: string}>) {
  // A PIN that is too short and a failed check are both reported through `onAction`, so no error
  // is drawn here.
  const {pin, setPin, isLoading, result, live, check, changePin} = usePinCheck(attributes.blockItem, onAction);
  const {colors} = useStyles().theme;
  // The cast gives the styles a type but checks nothing at run time.
  const slots = attributes.__corvanaCustomStyles as Slots | undefined;
  // Falls back to the PIN itself when the result names no place, as in "Delivery to 1&x=23".
  const title = result.loaded ? `${t('Delivery to')} ${result.locationName || pin}` : 'Check Delivery';
  const accessButtonColor = attributes.accessButtonColor || colors.text;
  return (
    <BlockCard
      attributes={{title, accessButton: 'Change Pin', accessButtonColor, childContainerStyle: styles.content}}
      onPress={changePin}
    >
      {result.loaded ? (
        <Delivery result={result} live={live} slots={slots} />
      ) : (
        <View style={[styles.entry, slots?.container]}>
          <View style={styles.field}>
            <Input
              label="PIN Code"
              value={pin}
              onChange={setPin}
              maxLength={PINCODE_LENGTH}
              autoComplete="postal-code"
              onSubmitEditing={check}
            />
          </View>
          <Button
            title="Check"
            color={colors.primaryButtonBackground}
            textColor={colors.primaryButtonText}
            isLoading={isLoading}
            onPress={check}
            buttonStyle={[styles.button, slots?.button]}
          />
        </View>
      )}
    </BlockCard>
  );
}

/**
 * The field takes 70% and the button 28%; `space-between` turns the remaining 2% into the gap.
 */
const styles = StyleSheet.create({
  content: {paddingHorizontal: 12},
  entry: {flexDirection: 'row', justifyContent: 'space-between'},
  field: {width: '70%'},
  button: {width: '28%', paddingHorizontal: 4, marginBottom: 12},
  result: {flexDirection: 'row', gap: 12, padding: 12, marginBottom: 12, borderRadius: 6, backgroundColor: '#F6F7F9'},
  lines: {flex: 1, gap: 4},
});
