/*
 * Draws the top bar of the order pages: a back arrow, a middle that takes the width left over, and
 * whatever the page wants at the far end. The page hands in the middle and the end as nodes;
 * `HeaderTitle` and `ContactButton` are ready pieces a page can pass there. Where back leads is
 * settled by one flag, which is off unless the page sets it.
 */
import type {ReactNode} from 'react';
import {Arrow} from '#/corvana-ui/atoms/chevron';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {send, useOpenOrderList} from '../../shell/ways';
import {ink, look} from './look';

interface OrderHeaderProps {
  headerComponent: ReactNode;
  endComponent?: ReactNode;
  /** At the end of a flow, back leads to the list of orders and not into the flow again. */
  isRedirectToOrderList?: boolean;
}

/** The bar that the pages of orders, cancellations and returns draw themselves. */
export function OrderHeader({headerComponent, endComponent, isRedirectToOrderList = false}: OrderHeaderProps) {
  const openOrderList = useOpenOrderList();
  const [, once] = useBusy();
  // Opening the list goes through `once`, so a second tap while it is still under way does not
  // open it again. The plain step back is sent directly, without that guard.
  const goBack = () => (isRedirectToOrderList ? once(openOrderList) : send({action: 'GO_BACK'}));
  return (
    <View style={styles.header}>
      <Touchable accessibilityRole="button" accessibilityLabel="Back" hitSlop={10} onPress={goBack}>
        <Arrow back size={24} color={ink.text} />
      </Touchable>
      <View style={look.fill}>{headerComponent}</View>
      {endComponent}
    </View>
  );
}

/**
 * An empty `subtitle` is left out like a missing one, so no blank line takes up height. The live
 * region lets a screen reader speak a title that changes while the page is open.
 */
export const HeaderTitle = ({title, subtitle}: {title: string; subtitle?: string}) => (
  <>
    <Text accessibilityRole="header" aria-live="polite" numberOfLines={1} style={look.heading}>
      {title}
    </Text>
    {subtitle ? <Text style={look.small}>{subtitle}</Text> : null}
  </>
);

export const ContactButton = ({onPress}: {onPress(): void}) => (
  <Touchable accessibilityRole="button" accessibilityLabel="Contact us" hitSlop={10} onPress={onPress}>
    <Icon name="headphones" size={22} color={ink.text} />
  </Touchable>
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.base,
    minHeight: 62,
    paddingHorizontal: spacing.md,
    borderBottomWidth: 1,
    borderBottomColor: ink.line,
    backgroundColor: color.white,
  },
});
