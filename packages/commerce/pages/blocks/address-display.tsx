/*
 * Draws a bar with a title, an optional line for the address and a button to pick one. The address
 * line decides both parts: an empty subTitle leaves the line out and turns the button's label from
 * Change to Choose. Colours come from the surface around it.
 */
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {UiKitButton} from '#/corvana-ui/buttons/ui-kit-button';
import {color} from '#/corvana-ui/theme/tokens';
import {StyleSheet, View} from '#/platform/views';

interface Attributes {
  title?: string;
  subTitle?: string;
  corvanaAction?: Action;
  loading?: boolean;
}

/** Where the cart is to be delivered, and the way to choose that. */
export function AddressDisplay({attributes, onAction, onPress}: BlockViewProps<Attributes> & {onPress?(): void}) {
  const {title, subTitle, corvanaAction, loading} = attributes;
  const {ground, ink, line} = useSurface();
  // A press goes to one receiver. With both a corvanaAction and an onAction the action is sent and
  // onPress is not called; if either is lacking, onPress is called where it was given.
  return (
    <View style={[styles.bar, {backgroundColor: ground, borderTopColor: line('#E9EDF1')}]}>
      <View style={styles.texts}>
        <ThemeText size="lg" fontFamily="medium" color={ink()}>
          {title}
        </ThemeText>
        {subTitle ? (
          <ThemeText numberOfLines={1} color={ink()}>
            {subTitle}
          </ThemeText>
        ) : null}
      </View>
      <UiKitButton
        small
        outline
        status="demiDark"
        fontColor={ink(color.demiDark)}
        loading={loading}
        onPress={() => (corvanaAction && onAction ? onAction(corvanaAction) : onPress?.())}
      >
        {subTitle ? 'Change' : 'Choose'}
      </UiKitButton>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderTopWidth: 1},
  texts: {flex: 1, alignItems: 'flex-start'},
});
