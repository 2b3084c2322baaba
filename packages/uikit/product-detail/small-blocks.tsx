/*
 * Holds the smaller blocks of a product page: a counter, a payment note, a row of category names
 * and a date box. Only the counter writes to the page: its count is kept locally and copied into a
 * page value, where other blocks can read it. The payment note passes its press on to the shared
 * action helper, and the date box borrows the look of the select box.
 */
import {useEffect, useState} from 'react';
import {log} from '#/corvana-core/developer-log/log';
import {asList} from '#/corvana-core/templates/values';
import type {CoreDispatch} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../corvana-ui/theme/tokens';
import {Button, type CustomStyleOverrides} from '../buttons/button';
import {Stepper, type StepperProps, type StepperSlots} from '../buttons/stepper';
import {AppTouchable} from '../primitives/app-touchable';
import {arrange} from '../primitives/arrange';
import {CorvanaText} from '../primitives/corvana-text';
import {Glyph} from '../primitives/glyph';
import {AppImage} from '../primitives/images';
import {WhiteBox} from '../primitives/white-box';
import {SelectBox} from './variations/select-block';

interface CounterAttributes extends Pick<StepperProps, 'step' | 'fullWidth' | 'themeColor'> {
  title?: string;
  /** The page value that holds the count. */
  id?: string;
  min_value?: number | string;
  max_value?: number | string;
  /**
   * Container and title are styled here; the `stepper` part is handed on to the stepper.
   */
  __corvanaCustomStyles?: CustomStyleOverrides<'container' | 'title'> & {stepper?: StepperSlots};
}

/** How many of the product go into the cart. The page holds what it shows, from the start. */
export function CounterBlock({attributes, pageDispatch}: {attributes: CounterAttributes; pageDispatch?: CoreDispatch}) {
  const {title = 'Select Count', fullWidth, themeColor, __corvanaCustomStyles: slots} = attributes;
  // A block without an id, or with an empty one, writes to `quantity`. Two counters on one page
  // need different ids, or they overwrite each other's value.
  const name = attributes.id || 'quantity';
  // The attribute may be a string: "3" gives 3. A missing minimum or 0 becomes 1, so the count
  // does not start at nothing.
  const least = numberOf(attributes.min_value) || 1;
  // The minimum is only the starting value. If `min_value` changes later, the count stays as it
  // is.
  const [count, setCount] = useState(least);
  // Runs after the first drawing as well, so the page knows the count before the stepper is
  // touched. Without that, a shopper who accepts the starting 3 would leave the page value unset.
  useEffect(() => {
    pageDispatch?.({type: 'set_value', name, value: count});
  }, [pageDispatch, name, count]);
  return (
    <WhiteBox style={[arrange.spread, arrange.padded, slots?.container]}>
      <CorvanaText category="actionTitle" style={[arrange.shrink, slots?.title]}>
        {title}
      </CorvanaText>
      <Stepper
        {...{count, fullWidth, themeColor}}
        minValue={least}
        maxValue={numberOf(attributes.max_value)}
        step={numberOf(attributes.step)}
        canDelete={false}
        onChange={setCount}
        __corvanaCustomStyles={slots?.stepper}
      />
    </WhiteBox>
  );
}

/** A note on a way to pay, close under the prices. */
export function ExtraPaymentInfo(props: PressableBlockProps<{text?: string; imageSrc?: string; extraText?: string}>) {
  // The image is drawn only when it has an address, and the second line is hidden while
  // `extraText` is empty. The press handler is built from the whole props, not from these three.
  const {text, imageSrc, extraText} = props.attributes;
  return (
    <AppTouchable clientId={props.clientId} onPress={actionOnPressHelper(props)} style={styles.paymentNote}>
      <View style={arrange.wrapping}>
        <CorvanaText category="bodySubText">{text}</CorvanaText>
        {imageSrc ? <AppImage uri={imageSrc} fit="contain" style={styles.provider} /> : null}
        <Glyph name="info" size={14} status="demiDark" />
      </View>
      <CorvanaText category="highlighter1" status="grey" hideText={!extraText}>
        {extraText}
      </CorvanaText>
    </AppTouchable>
  );
}

export type LinkCloudAttributes = {linkCloud?: {category?: string}[]};

/** The names of categories. They lead nowhere. */
export function LinkCloud({attributes}: {attributes: LinkCloudAttributes}) {
  // The place serves as the key because names may repeat or be missing. A comma follows each name,
  // the last one included, and a tap is merely logged.
  return (
    <View style={[arrange.wrapping, arrange.padded, styles.tight]}>
      {asList<{category?: string}>(attributes.linkCloud).map(({category}, place) => (
        <View key={place} style={[arrange.row, styles.tight]}>
          <Button small link status="primary" onPress={() => log('Category link', category)}>
            {category}
          </Button>
          <CorvanaText status="primary">{', '}</CorvanaText>
        </View>
      ))}
    </View>
  );
}

/** The moment at which it appeared. No other can be picked. */
export function DatePicker() {
  // The function form makes the date once, on the first drawing, so the text does not move on when
  // the block is drawn again. A block that is removed and put back takes a new moment.
  const [shownAt] = useState(() => new Date());
  return <SelectBox label={String(shownAt)} />;
}

/**
 * The payment note's negative top margin pulls it up by one `spacing.base`. `tight` takes away the
 * column gap, so each comma stands right behind its name.
 */
const styles = StyleSheet.create({
  paymentNote: {marginTop: -spacing.base, padding: spacing.base, gap: spacing.nano, backgroundColor: color.white},
  provider: {width: 60, height: 18},
  tight: {columnGap: 0},
});
