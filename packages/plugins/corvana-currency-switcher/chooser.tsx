/*
 * Draws one row for each currency in the block's items and ticks the one that app storage holds as
 * the selection. Each row carries a SET_CURRENCY action with the whole option and the present
 * default currency, so its handler needs no lookup in the list.
 */
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {ActionBar} from '#/corvana-ui/rows/action-bar';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {ScrollView, View} from '#/platform/views';
import {type CurrencyOption, type CurrencySelection, SELECTION} from './selection';

export function CurrencyChooser({attributes: {items}, onAction}: BlockViewProps<{items?: unknown}>) {
  const selection = useAppStorage((state) => state[SELECTION] as CurrencySelection | null | undefined);
  // The inset becomes the height of an empty view after the last row, which can then scroll clear
  // of the screen's edge.
  const {bottom} = useSafeAreaInsets();
  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      {asList<CurrencyOption>(items).map((option) => (
        <ActionBar
          key={option.currency_code}
          attributes={{
            title: option.currency_name,
            rightIcon: option.currency_code === selection?.currency_code ? 'check-circle' : 'circle',
            corvanaAction: {action: 'SET_CURRENCY', params: {...option, default_currency: selection?.default_currency}},
          }}
          onAction={onAction}
        />
      ))}
      <View style={{height: bottom}} />
    </ScrollView>
  );
}
