/*
 * Draws the coloured head that order pages share: status, order number with item count, date and
 * way of paying, then whatever the caller puts below. The caller picks the colour and the words.
 */
import type {ReactNode} from 'react';
import {t} from '#/corvana-screens/texts/translations';
import {View} from '#/platform/views';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {WhiteBox} from '../../primitives/white-box';
import type {ColorName} from '../../templates/cards/fulfilment-colors';
import {useCvThemeState} from '../../theme/theme-provider';

/**
 * A missing number, count or way of paying becomes empty text, so that no "undefined" appears in
 * its line. The date has no such default; its line is hidden instead.
 */
export interface OrderFacts {
  status?: string;
  orderId?: string | number;
  numberOfItems?: string | number;
  orderDate?: string;
  paymentMethod?: string;
}

interface Props extends OrderFacts {
  colorName: ColorName;
  /** What follows the count of items, and what leads the way of paying. */
  words: {items: string; payment: string};
  children?: ReactNode;
}

/** The head of an order's page, in the colour of its status. */
export function StatusBand({
  status,
  orderId = '',
  numberOfItems = '',
  orderDate,
  paymentMethod = '',
  colorName,
  words,
  children,
}: Props) {
  const {color} = useCvThemeState();
  // The background appends 1A to the theme colour, which works for a six-digit hex value: the last
  // pair is then the opacity, 26 of 255, about a tenth.
  return (
    <WhiteBox>
      <View style={[arrange.padded, arrange.lines, {backgroundColor: `${color[colorName]}1A`}]}>
        <CorvanaText category="h1Heading" status={colorName} accessibilityRole="header">
          {status}
        </CorvanaText>
        <CorvanaText>{`${t('Order Id: #')}${orderId} (${numberOfItems} ${t(words.items)}`}</CorvanaText>
        <CorvanaText
          category="bodySubText"
          status="demiDark"
          hideText={!orderDate}
        >{`${t('Order placed on')} ${orderDate}`}</CorvanaText>
        <CorvanaText status="demiDark">{`${t(words.payment)} ${paymentMethod}`}</CorvanaText>
        {children}
      </View>
    </WhiteBox>
  );
}
