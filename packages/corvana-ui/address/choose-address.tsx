/*
 * A delivery bar joined to a bottom sheet that it does not fill itself. The sheet's content comes
 * in as children and its open state as a property, so nothing here remembers whether it is open. A
 * press on the button asks the caller for the opposite state, the sheet reports its own changes
 * through the same setter, and the new value comes back with the next drawing.
 */
import type {ReactNode} from 'react';
import {useTexts} from '#/corvana-screens/texts/translations';
import {StyleSheet, View} from '#/platform/views';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';
import {Button} from '../controls/button';
import {BottomSheet} from '../sheets/bottom-sheet';

interface ChooseAddressProps {
  /**
   * Null, undefined and an empty string all count as no address: the bar then reads "Address" and
   * the button "CHOOSE ADDRESS".
   */
  currentAddress?: string | null;
  /** "#rrggbb". */
  themeColor?: string;
  title?: string;
  /** Held by the caller; drawn straight from a page, the bar has nobody to open a sheet for. */
  isModalVisible?: boolean;
  setModalVisible?(visible: boolean): void;
  children?: ReactNode;
}

/** Where the order goes, and a sheet to choose another place. */
export function ChooseAddress({
  currentAddress,
  themeColor,
  title,
  isModalVisible = false,
  setModalVisible,
  children,
}: ChooseAddressProps) {
  // The words are translated before the address is joined on, because ThemeText looks up its whole
  // string as one key.
  const {t} = useTexts();
  const {ink} = useSurface();
  // An empty string falls back to the orange too. Two hex digits of opacity are appended below, so
  // "#EF6C00" becomes "#EF6C0033" for the border (20%) and "#EF6C001A" for the fill (about 10%); a
  // short "#rgb" or a named colour would break there.
  const color = themeColor || '#EF6C00';
  return (
    <>
      <View style={[styles.bar, {borderColor: `${color}33`, backgroundColor: `${color}1A`}]}>
        <View style={styles.texts}>
          <ThemeText size="md" fontFamily="medium" color={ink()} numberOfLines={1}>
            {currentAddress ? `${t('Deliver to')} ${currentAddress}` : 'Address'}
          </ThemeText>
          {currentAddress ? (
            <ThemeText size="sm" color={ink()} numberOfLines={1}>
              {currentAddress}
            </ThemeText>
          ) : null}
        </View>
        <Button
          isOutline
          size="sm"
          color={color}
          title={currentAddress ? 'CHANGE' : 'CHOOSE ADDRESS'}
          onPress={() => setModalVisible?.(!isModalVisible)}
        />
      </View>
      <BottomSheet title={title} visible={isModalVisible} setVisible={(visible) => setModalVisible?.(visible)}>
        {children}
      </BottomSheet>
    </>
  );
}

/**
 * The texts take the width that the button leaves, so a long address is cut to its one line
 * instead of pushing the button out.
 */
const styles = StyleSheet.create({
  bar: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderWidth: StyleSheet.hairlineWidth},
  texts: {flex: 1, gap: 2, alignItems: 'flex-start'},
});
