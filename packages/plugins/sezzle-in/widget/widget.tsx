/*
 * Tells how much each of four payments comes to, and opens the full plan at a tap. `SezzleBlock`
 * hands the attributes of a block to `SezzleWidget`, which reads the terms and draws nothing until
 * they have come. The price is checked against them on each render, and their interval goes on to
 * `PlanModal`.
 */
import {useState} from 'react';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {BlockViewProps} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import colorLogo from './assets/logo-color.svg';
import darkLogo from './assets/logo-dark.svg';
import {PlanModal} from './plan-modal';
import {readTerms} from './terms';

type Attributes = {totalPrice?: number | string; merchant_uuid?: string};
/**
 * `SezzleBlock` passes none of these, so the block has the usual text style and the coloured logo.
 */
type Look = {containerStyle?: ViewStyle; textStyle?: TextStyle; logoTheme?: 'color' | 'dark'};

export function SezzleBlock({attributes: {totalPrice, merchant_uuid}}: BlockViewProps<Attributes>) {
  return (
    <View style={styles.block}>
      <SezzleWidget totalPrice={totalPrice} merchant_uuid={merchant_uuid} />
    </View>
  );
}

export function SezzleWidget({totalPrice, merchant_uuid = '', containerStyle, textStyle, logoTheme}: Attributes & Look) {
  const {t} = useTexts();
  // The price may be a text such as '999'. A missing price or a text that is no number becomes
  // NaN, which hides the widget below.
  const price = Number(totalPrice);
  // They are those of the price that the widget began with.
  const {answer: terms} = useAnswer([], () => readTerms(merchant_uuid, price), "Sezzle's terms could not be read:");
  const [isExplained, explain] = useState(false);

  // Terms without an interval hide the widget, since the plan could give no dates. A missing
  // highest price becomes NaN, and no price is greater than that, so it sets no limit; a price
  // equal to the highest still shows. This return must stay below the hooks, whose order has to be
  // the same on each render.
  if (!terms?.interval || Number.isNaN(price) || price > Number(terms.maxPrice)) return null;
  return (
    <View style={[styles.widget, containerStyle]}>
      <View style={styles.line}>
        <ThemeText style={textStyle}>
          {t('or 4 interest-free payments of')}
          <ThemeText fontFamily="bold" style={textStyle}>{` ₹${price / 4} `}</ThemeText>
          {t('with')}
        </ThemeText>
        <AppTouchable accessibilityLabel={t('About Sezzle')} hitSlop={10} onPress={() => explain(true)} style={styles.line}>
          <Image source={logoTheme === 'dark' ? darkLogo : colorLogo} fit="contain" style={styles.logo} />
          <Icon name="info" size={13} color="#392558" />
        </AppTouchable>
      </View>
      {terms.promotion ? (
        <ThemeText size="sm" color="grey" style={styles.promotion}>
          {terms.promotion}
        </ThemeText>
      ) : null}
      <PlanModal visible={isExplained} interval={terms.interval} onClose={() => explain(false)} />
    </View>
  );
}

/**
 * `line` lays out both the whole sentence and the button inside it, so a change to it affects the
 * two.
 */
const styles = StyleSheet.create({
  block: {backgroundColor: '#ffffff'},
  widget: {paddingHorizontal: 16, paddingVertical: 10, gap: 4},
  line: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4},
  logo: {width: 72, height: 18},
  promotion: {fontStyle: 'italic'},
});
