/*
 * Shows the return policy as a card with a heading, a picture and two numbered rules. The wording
 * is picked once, from the backend's text or from one of two built-in sets, and then fills the
 * same layout. The first rule also carries a link that closes the surrounding modal and opens the
 * shop's refund policy in a web view.
 */
import type {ReactNode} from 'react';
import {onShopSite} from '#/commerce/web-view/shop-origins';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {StyleSheet, View} from '#/platform/views';
import type {ReturnPolicy} from '../../backend/products';
import {TargetButton, TargetText} from '../../design/campaign-target';
import {face} from '../../design/face';
import {RoundIcon} from '../../design/round-icon';
import {color, spacing} from '../../design/tokens';
import {useCardWidth} from './card-width';
import womanLovingPetCat from './woman-loving-pet-cat.svg';

/**
 * The line breaks inside the texts are deliberate and are drawn as they stand; a narrower card
 * wraps the lines further.
 */
const RETURNABLE: ReturnPolicy = {
  modal_heading: 'Hassle - Free Returns',
  first_heading: 'REQUEST A RETURN OR REPLACEMENT',
  first_content:
    "If you're unsatisfied with your purchase, you can\nrequest a return or replacement within 10 days of\ndelivery.",
  second_heading: 'EASY AND QUICK SUPPORT',
  second_content: 'Contact our customer support team with your order\nand product details for assistance.',
};

/**
 * Used for products that can't be returned. The second rule still grants a refund or replacement
 * within 10 days for damaged, defective, wrong or expired items, so the two sets differ in
 * substance and not only in tone.
 */
const NOT_RETURNABLE: ReturnPolicy = {
  modal_heading: 'Return Information',
  first_heading: 'STANDARD POLICY',
  first_content:
    'Regrettably, we do not accept returns or exchanges\nfor this item. Please carefully review product details\nbefore purchasing, as this item is non-refundable\nand non-exchangeable.',
  second_heading: 'EXCEPTION POLICY',
  second_content:
    'For a damaged, defective, wrong, or expired item,\nyou can request a refund or replacement within 10\ndays of delivery.',
};

interface ReturnPolicyCardProps {
  isNonReturnable: boolean;
  handleModalClose(): void;
  /** The backend's own wording. */
  returnPolicyDetails?: ReturnPolicy;
}

export function ReturnPolicyCard({isNonReturnable, handleModalClose, returnPolicyDetails}: ReturnPolicyCardProps) {
  // The backend's text wins over the flag, even for a non-returnable product, and replaces the set
  // as a whole: a field it lacks is not filled in from the built-in texts, and its place stays
  // empty.
  const texts = returnPolicyDetails ?? (isNonReturnable ? NOT_RETURNABLE : RETURNABLE);
  const width = useCardWidth();

  function redirectToTermsAndConditions() {
    // The modal is told to close before the web view is asked for, so that it does not stay open
    // over the page the shopper is sent to.
    handleModalClose();
    const url = onShopSite('/policies/refund-policy');
    handleAction({action: 'OPEN_WEBVIEW', params: {title: 'Returns Terms & Conditions', url}});
  }

  return (
    <View style={[styles.card, {width}]}>
      <View style={styles.top}>
        <TargetText label="return-modal-main-title" style={styles.mainTitle}>
          {texts.modal_heading}
        </TargetText>
        <Image source={womanLovingPetCat} fit="contain" style={styles.picture} />
      </View>
      <Rule number={1} icon="repeat" title={texts.first_heading} text={texts.first_content}>
        <TargetButton
          label="terms-and-conditions-applied-button"
          accessibilityRole="link"
          onPress={redirectToTermsAndConditions}
          style={styles.terms}
        >
          <TargetText label="terms-and-conditions-applied-text" style={styles.termsText}>
            Terms & conditions applied
          </TargetText>
          <Icon name="info" size={12} color={color.orange_text} />
        </TargetButton>
      </Rule>
      <Rule number={2} icon="headphones" title={texts.second_heading} text={texts.second_content} />
    </View>
  );
}

/**
 * The number is not drawn; it only tells the labels of the two rules apart, as in
 * return-modal-title-1 and return-modal-title-2. Children go below the text in the same column,
 * and only the first rule passes some.
 */
function Rule(props: {number: number; icon: string; title?: string; text?: string; children?: ReactNode}) {
  return (
    <View style={styles.rule}>
      <RoundIcon name={props.icon} size={32} />
      <View style={styles.words}>
        <TargetText label={`return-modal-title-${props.number}`} style={styles.title}>
          {props.title}
        </TargetText>
        <TargetText label={`return-modal-description-${props.number}`} style={styles.text}>
          {props.text}
        </TargetText>
        {props.children}
      </View>
    </View>
  );
}

/**
 * The flex of mainTitle and words gives the text the room left beside the fixed picture or icon,
 * so that long wording wraps instead of pushing past the card.
 */
const styles = StyleSheet.create({
  card: {gap: spacing.md, padding: spacing.md, paddingBottom: spacing.lg, borderRadius: 16, backgroundColor: color.white},
  top: {flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: color.grey1},
  mainTitle: {...face('bold', 'lg'), flex: 1},
  picture: {width: 96, height: 80},
  rule: {flexDirection: 'row', gap: spacing.small},
  words: {flex: 1, gap: spacing.nano},
  title: face('bold', 'small'),
  text: {...face('book', 'nano', color.dark_grey), lineHeight: 17},
  terms: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: spacing.nano, paddingVertical: spacing.nano},
  termsText: {...face('medium', 'mini', color.orange_text), textDecorationLine: 'underline'},
});
