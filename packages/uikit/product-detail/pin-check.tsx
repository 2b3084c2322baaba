/*
 * Draws a card in which the shopper enters a PIN code and which then shows the answer in place of
 * the entry. All state lives in usePinCheck: the field writes through setPin, the button and the
 * keyboard's submit key both run check, and pressing the card's access button calls changePin.
 * Title and body both depend on result.loaded, so they switch together.
 */
import {PINCODE_LENGTH} from '#/commerce/addresses/pincode';
import {type PinCheckResult, usePinCheck} from '#/commerce/product/use-pin-check';
import type {OnAction} from '#/corvana-core/types';
import {t} from '#/corvana-screens/texts/translations';
import type {FieldSlots} from '#/corvana-ui/fields/text-field';
import {StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../corvana-ui/theme/tokens';
import {Button, type CustomStyleOverrides} from '../buttons/button';
import {BlockCard} from '../cards/block-card';
import {Input} from '../inputs/text-inputs';
import {arrange} from '../primitives/arrange';
import {CorvanaText} from '../primitives/corvana-text';
import {Glyph} from '../primitives/glyph';

/**
 * The template type spells out four keys: success_container, success_icon, success_text and
 * success_cod_text. The field's slots are added separately because they are a set of their own,
 * not a single style.
 */
type Slots = CustomStyleOverrides<'container' | 'button' | `success_${'container' | 'icon' | 'text' | 'cod_text'}`> & {
  input?: FieldSlots;
};

interface Props {
  attributes?: {blockItem?: unknown; accessButtonColor?: string; __corvanaCustomStyles?: Slots};
  onAction?: OnAction;
}

/** Tells whether and when the page's product reaches a PIN code. */
export function PinCheck({attributes = {}, onAction}: Props) {
  // The default for attributes covers only undefined; null would fail here.
  const {blockItem, accessButtonColor, __corvanaCustomStyles: slots} = attributes;
  const {pin, setPin, isLoading, result, live, check, changePin} = usePinCheck(blockItem, onAction);
  // Without a location name the PIN itself is shown, so 560001 gives 'Delivery to 560001'. The
  // prefix is translated on its own because the joined text differs from place to place.
  const title = result.loaded ? `${t('Delivery to')} ${result.locationName || pin}` : 'Check Delivery';
  return (
    <BlockCard
      attributes={{title, accessButton: 'Change Pin', accessButtonColor, childContainerStyle: styles.body}}
      onPress={changePin}
    >
      {result.loaded ? (
        <Delivery {...result} live={live} slots={slots} />
      ) : (
        <View style={[styles.entry, slots?.container]}>
          <View style={styles.field}>
            <Input
              label="PIN Code"
              type="number"
              styleType="noContainer"
              value={pin}
              maxLength={PINCODE_LENGTH}
              onChangeText={setPin}
              onSubmitEditing={check}
              __corvanaCustomStyles={slots?.input}
            />
          </View>
          <Button baseSize status="dark" loading={isLoading} wholeContainerStyle={[styles.check, slots?.button]} onPress={check}>
            Check
          </Button>
        </View>
      )}
    </BlockCard>
  );
}

/**
 * The live value goes to aria-live on the two answer lines, which decides whether a screen reader
 * announces them.
 */
type DeliveryProps = PinCheckResult & {live: 'polite' | 'off'; slots?: Slots};

/**
 * Shows one loaded answer: the truck, the delivery type with its date, and whether cash on
 * delivery is available.
 */
function Delivery({deliveryType, deliverybyDate, cod_available, live, slots}: DeliveryProps) {
  // Only this exact word counts as a refusal; any other delivery type, even a missing one, is
  // drawn as deliverable. A refusal turns the icon and the heading to the danger colour and hides
  // the cash on delivery text.
  const isDeliverable = deliveryType !== 'Undeliverable';
  const status = isDeliverable ? 'dark' : 'danger';
  // The date line is hidden by testing deliverybyDate itself, since the text built around it is
  // never empty and would read 'Delivery by undefined'. The success_text slot styles both the
  // heading and this line.
  return (
    <View style={[arrange.row, styles.answer, slots?.success_container]}>
      <View style={slots?.success_icon}>
        <Glyph name="truck" size={24} status={status} />
      </View>
      <View style={arrange.fill}>
        <CorvanaText aria-live={live} category="h1Heading" status={status} style={slots?.success_text}>
          {deliveryType}
        </CorvanaText>
        <CorvanaText aria-live={live} category="bodySubText" hideText={!deliverybyDate} style={slots?.success_text}>
          {`${t('Delivery by')} ${deliverybyDate}`}
        </CorvanaText>
      </View>
      <CorvanaText
        category="smallButtonText"
        status={cod_available ? 'success' : 'dark'}
        hideText={!isDeliverable}
        style={slots?.success_cod_text}
      >
        {cod_available ? 'COD Available' : 'COD Not Available'}
      </CorvanaText>
    </View>
  );
}

/**
 * The field's 70% and the button's 28% leave 2% of the row, which space-between turns into the gap
 * between them.
 */
const styles = StyleSheet.create({
  body: {paddingHorizontal: spacing.base, paddingBottom: spacing.base},
  entry: {flexDirection: 'row', justifyContent: 'space-between'},
  field: {width: '70%'},
  check: {width: '28%', paddingVertical: 0},
  answer: {padding: spacing.base, borderRadius: spacing.mini, backgroundColor: color.light},
});
