/*
 * Tells how a product can be paid for, delivered and returned, and opens details on authenticity
 * or returns. Tags from the context choose the built-in wording, while texts and metafields come
 * from the page state, where they may arrive late or not at all. The two buttons share one piece
 * of state, which decides which half of the modal is open.
 */
import {use, useState} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {ProductNode} from '#/commerce/types';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {color, font, spacing} from '../../design/tokens';
import {FREE_DELIVERY_FROM, PAY_ON_DELIVERY_FROM, PAY_ON_DELIVERY_UP_TO} from '../../settings/promises';
import {AuthenticityReturnModal} from '../media/authenticity-modal';
import {usePdpState} from '../page-state';
import {NO_COD_TAG, NO_RETURNS_EXCHANGE_TAG, TagsContext} from '../tags';

/**
 * A line that is only read; Marker below is its counterpart that can be pressed.
 */
function Note({icon, text}: {icon: string; text: string}) {
  return (
    <View style={styles.note}>
      <View style={styles.disc}>
        <Icon name={icon} size={14} color={color.orange_text} />
      </View>
      <Text style={styles.noteText}>{text}</Text>
    </View>
  );
}

function Marker({icon, text, onPress}: {icon: string; text: string; onPress(): void}) {
  return (
    <Touchable accessibilityRole="button" activeOpacity={0.6} onPress={onPress} style={styles.marker}>
      <Icon name={icon} size={16} color={color.variant_green} />
      <Text style={styles.markerText}>{text}</Text>
    </Touchable>
  );
}

/** How the product can be paid and sent back, and where it comes from. */
export function TrustmarkerStrip({product}: {product?: ProductNode}) {
  const {tags} = use(TagsContext);
  const metafields = usePdpState('metafields');
  const texts = usePdpState('pdpTexts');
  // One value for both dialogs, so they cannot be open together; undefined means that both are
  // closed.
  const [open, setOpen] = useState<'authenticity' | 'returns'>();
  const product_id = String(shopifyIdHelper(product?.id ?? '', true));
  // Stands in until the backend's text arrives, and stays if that text is missing or empty. The
  // amounts come from the shared promises, and a product tagged against cash on delivery gets the
  // refusal instead.
  const cashTerms = tags?.includes(NO_COD_TAG)
    ? 'Currently, cash on delivery is not available on this product.'
    : `COD available for orders between ₹${PAY_ON_DELIVERY_FROM.terms}-₹${PAY_ON_DELIVERY_UP_TO}`;

  // Tracked in the press handler, so an event stands for one press and redraws add none.
  function handleAuthenticModalOpen() {
    setOpen('authenticity');
    trackBoth('view_authenticity_info', {product_id, source: 'Authenticity CTA'});
  }

  // Uses its own event name and sends no source, unlike the one for authenticity.
  function handleEasyReturnModalOpen() {
    setOpen('returns');
    trackBoth('view_return_policy', {product_id});
  }

  // The return button drops the word "Easy" for products tagged against returns and exchange, but
  // still opens the policy. Metafields and texts go to the modal as they are, undefined while they
  // load, so an open dialog can gain its content later.
  return (
    <View style={styles.strip}>
      <Note icon="credit-card" text={texts?.cod_applicable_text || cashTerms} />
      <Note icon="package" text={`Free delivery on orders above ₹${FREE_DELIVERY_FROM.productPages}`} />
      <View style={styles.markers}>
        <Marker icon="shield" text="100% Authentic" onPress={handleAuthenticModalOpen} />
        <Marker
          icon="rotate-ccw"
          text={`${tags?.includes(NO_RETURNS_EXCHANGE_TAG) ? 'Return' : 'Easy return'} policy`}
          onPress={handleEasyReturnModalOpen}
        />
      </View>
      <AuthenticityReturnModal
        authenticModalOpen={open === 'authenticity'}
        easyReturnModalOpen={open === 'returns'}
        handleModalClose={() => setOpen(undefined)}
        metafields={metafields}
        defaultAuthenticityHtml={texts?.default_authenticity_html}
        returnPolicyDetails={texts?.return_policy}
      />
    </View>
  );
}

/**
 * The disc is round because its radius of 12 is half its side of 24. With flex 1 the note's text
 * wraps beside it, and the two markers share the row equally.
 */
const styles = StyleSheet.create({
  strip: {gap: spacing.small},
  note: {flexDirection: 'row', alignItems: 'center', gap: spacing.small},
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: color.light_orange,
  },
  noteText: {flex: 1, fontFamily: font.family.lato_regular, fontSize: font.size.small, color: color.textInputColor},
  markers: {flexDirection: 'row', gap: spacing.base, marginTop: spacing.nano},
  marker: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.mini,
    minHeight: 42,
    borderRadius: 10,
    backgroundColor: color.light_grey,
  },
  markerText: {flexShrink: 1, fontFamily: font.family.lato_bold, fontSize: font.size.small, color: color.textInputColor},
});
