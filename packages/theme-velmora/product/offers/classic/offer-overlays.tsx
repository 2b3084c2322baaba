/*
 * Holds the two overlays that a tapped offer card can open: a sheet with the offer's text and
 * terms, and a popup that shows a game's web page. Both take the same props, so the caller can
 * pick one of them by the kind of coupon and draw it the same way. Neither keeps state of its own:
 * visible comes from the caller, and closing only calls onClose.
 */
import {useMemo} from 'react';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {WebView} from '#/platform/web-view';
import type {PersonalizedCoupon} from '../../../coupons/coupon';
import {ThemeSheet} from '../../../design/theme-sheet';
import {color, font, spacing} from '../../../design/tokens';
import {textsIn} from '../../json-lists';
import {Terms} from '../terms';

interface Props {
  /**
   * Needed even while the overlay is hidden, so the caller draws nothing until an offer was
   * tapped.
   */
  coupon: PersonalizedCoupon;
  visible: boolean;
  onClose(): void;
}

export function OfferDetails({coupon, visible, onClose}: Props) {
  // The coupon carries its terms as one JSON text, such as '["Once a month"]', which becomes a
  // list here. With an empty list the dividing line and the heading are left out as well.
  const terms = textsIn(coupon.termsAndConditions);
  // The sheet's own close button is switched off because the header draws one beside the title.
  // The sheet has a fixed height, so longer text scrolls below that header.
  return (
    <ThemeSheet visible={visible} onClose={onClose} swipe closeButton="none" style={styles.sheet}>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          {coupon.descriptionHeading}
        </Text>
        <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={spacing.base} onPress={onClose}>
          <Icon name="x" size={20} color={color.textInputColor} />
        </Touchable>
      </View>
      <ScrollView contentContainerStyle={styles.details}>
        <Text style={styles.subtitle}>{coupon.descriptionBody}</Text>
        {terms.length > 0 ? (
          <View style={styles.terms}>
            <Terms terms={terms} />
          </View>
        ) : null}
      </ScrollView>
    </ThemeSheet>
  );
}

/** The game's page is somebody else's: it gets no bridge to the app. */
export function GamePopup({coupon: {redirectionLink}, visible, onClose}: Props) {
  // The popup spans the window's width and nine tenths of its height: 720 in a window 800 high.
  const {width, height} = useWindowSize();
  // The memo hands the web view the same source object until the link changes, so a new render
  // alone gives it no reason to load the game again. A missing or empty link shows a blank page.
  const source = useMemo(() => ({uri: redirectionLink || 'about:blank'}), [redirectionLink]);
  return (
    <Modal visible={visible} onClose={onClose} name="Play & Win">
      <View style={{width, height: height * 0.9}}>
        <View style={styles.game}>
          <WebView source={source} style={styles.page} testID="offer-game" />
        </View>
        <Touchable accessibilityRole="button" accessibilityLabel="Close" onPress={onClose} style={styles.close}>
          <Text style={styles.cross}>X</Text>
        </Touchable>
      </View>
    </Modal>
  );
}

/**
 * The close button sticks out 14 above the game. It has to stay a sibling of the game's frame,
 * because that frame clips whatever lies outside its rounded corners.
 */
const styles = StyleSheet.create({
  sheet: {height: 250},
  header: {flexDirection: 'row', gap: spacing.base, padding: spacing.md, paddingBottom: spacing.small},
  title: {flex: 1, fontFamily: font.family.lato_bold, fontSize: font.size.md, color: color.textInputColor},
  details: {gap: spacing.base, paddingHorizontal: spacing.md, paddingBottom: spacing.md},
  subtitle: {fontFamily: font.family.lato_regular, fontSize: font.size.small, color: color.grey_txt},
  terms: {paddingTop: spacing.base, borderTopWidth: 1, borderColor: color.grey1},
  game: {flex: 1, borderRadius: 16, overflow: 'hidden', backgroundColor: color.black},
  page: {flex: 1},
  close: {
    position: 'absolute',
    top: -14,
    end: spacing.small,
    alignItems: 'center',
    justifyContent: 'center',
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: color.white,
    boxShadow: '0 1px 4px #00000040',
  },
  cross: {fontFamily: font.family.lato_bold, fontSize: font.size.md, color: color.black},
});
