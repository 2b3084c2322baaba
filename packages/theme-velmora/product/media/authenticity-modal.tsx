/*
 * Shows a product's certificate, its return policy or both in one modal that slides in over a dark
 * backdrop. The caller owns the two flags and gets one close callback for the backdrop, the button
 * and the policy card. The cards are loaded through later, each with a spinner for the wait and a
 * white panel for failure. Whether the product can be returned comes from the tags in context, not
 * from a prop.
 */
import {type ComponentProps, useContext} from 'react';
import {Missing} from '#/corvana-screens/blocks/later-views';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {ScrollView, Spinner, StyleSheet, Touchable, View} from '#/platform/views';
import type {Metafields, ReturnPolicy} from '../../backend/products';
import {TargetText, TargetView} from '../../design/campaign-target';
import {face} from '../../design/face';
import {RoundIcon} from '../../design/round-icon';
import {color, spacing} from '../../design/tokens';
import {later} from '../../later-views';
import {NO_RETURNS_EXCHANGE_TAG, TagsContext} from '../tags';
import {useCardWidth} from './card-width';
import {certificateOf} from './entries';

/**
 * The metafields and the default HTML serve the certificate, and returnPolicyDetails the policy.
 * handleModalClose does not say which card was open, so it has to clear whichever flag the caller
 * has set.
 */
interface AuthenticityReturnModalProps {
  authenticModalOpen: boolean;
  easyReturnModalOpen: boolean;
  handleModalClose(): void;
  metafields?: Metafields;
  defaultAuthenticityHtml?: string;
  returnPolicyDetails?: ReturnPolicy;
}

/**
 * White, since the backdrop shows behind it until the card comes.
 */
const CardWaiting = () => <Spinner size={36} color={color.white} />;
/** Its words are dark, as the backdrop is. */
const CardMissing = (props: ComponentProps<typeof Missing>) => (
  <View style={[styles.missing, {width: useCardWidth()}]}>
    <Missing {...props} />
  </View>
);
/**
 * Made once, outside the component: a component made during a render would be a new type each
 * time, and React would mount the card afresh.
 */
const AuthenticityCard = later('AuthenticityCard', CardWaiting, CardMissing)();
const ReturnPolicyCard = later('ReturnPolicyCard', CardWaiting, CardMissing)();

/**
 * A share of the window's height: at 800 the button sits about 49 from the top.
 */
const CLOSE_BUTTON_FROM_TOP = 0.0616;

/**
 * Presses go through the heading to what lies behind it.
 */
function Heading({icon, title}: {icon: string; title: string}) {
  return (
    <TargetView label="modal-heading-container" pointerEvents="none" style={styles.heading}>
      <RoundIcon name={icon} size={64} />
      <TargetText label="modal-heading-text" accessibilityRole="header" style={styles.title}>
        {title}
      </TargetText>
    </TargetView>
  );
}

/** The product's certificate of authenticity, or its return policy. */
export function AuthenticityReturnModal(props: AuthenticityReturnModalProps) {
  // With both flags set, the certificate gives the heading, while both cards show with the policy
  // above the certificate.
  const {authenticModalOpen, easyReturnModalOpen, handleModalClose, returnPolicyDetails} = props;
  // Missing tags count as returnable. The result changes the title here and is passed on to the
  // policy card.
  const isNonReturnable = Boolean(useContext(TagsContext).tags?.includes(NO_RETURNS_EXCHANGE_TAG));
  // The cards get at most 0.7 of this height, 560 of 800, and scroll within it.
  const {height} = useWindowSize();
  const returnTitle = isNonReturnable ? 'Return Policy' : 'Easy Return Policy';
  return (
    <Modal visible={authenticModalOpen || easyReturnModalOpen} onClose={handleModalClose} motion="slide" backdrop={0.8}>
      {authenticModalOpen ? <Heading icon="award" title="100% Authentic" /> : null}
      {easyReturnModalOpen && !authenticModalOpen ? <Heading icon="rotate-ccw" title={returnTitle} /> : null}
      <View style={{maxHeight: height * 0.7}}>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.cards}>
          {easyReturnModalOpen ? <ReturnPolicyCard {...{isNonReturnable, handleModalClose, returnPolicyDetails}} /> : null}
          {authenticModalOpen ? (
            <AuthenticityCard url={certificateOf(props.metafields)} defaultAuthenticityHtml={props.defaultAuthenticityHtml} />
          ) : null}
        </ScrollView>
      </View>
      <Touchable
        accessibilityRole="button"
        accessibilityLabel="Close"
        onPress={handleModalClose}
        style={[styles.close, {top: height * CLOSE_BUTTON_FROM_TOP}]}
      >
        <Icon name="x" size={22} color={color.white} />
      </Touchable>
    </Modal>
  );
}

/**
 * The close button is a circle: an icon of 22 with a padding of 10 on each side makes 42, twice
 * the radius of 21.
 */
const styles = StyleSheet.create({
  heading: {alignItems: 'center', gap: spacing.base, marginBottom: spacing.semiLg},
  title: face('bold', 'semiLg', color.white),
  cards: {gap: spacing.base},
  missing: {paddingBottom: spacing.lg, borderRadius: 16, backgroundColor: color.white},
  close: {position: 'absolute', end: spacing.md, padding: 10, borderRadius: 21, backgroundColor: '#1A1A1D'},
});
