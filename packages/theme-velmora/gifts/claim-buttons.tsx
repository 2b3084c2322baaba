/*
 * Draws a gift's button as locked, claimable or claimed, for the tile and for the sheet. The
 * tile's button picks the look from the gift's status; the sheet's is the claim button straight
 * away, so its caller checks the status. A press goes to useClaim, which decides whether it counts
 * and runs the claim, while the code here only shows the state it returns and says which
 * attributes the cart line gets.
 */
import {memo} from 'react';
import {Icon} from '#/platform/icons';
import {Gradient, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {useTarget} from '../design/campaign-target';
import {mostIn, mostOnOrange, onOrange} from '../design/face';
import {Glide} from '../design/glide';
import {color, font, spacing} from '../design/tokens';
import {type Claim, TURNING, useClaim} from './claim';
import type {FreeGiftItem} from './gift';

type Size = 'tile' | 'sheet';

const GREY = '#686664';
/** Laid over the button's colour. */
const SHADE = ['#00000000', '#0000001B'];
const GIFT_LINE = {key: 'freeGiftApp', value: 'IPA'};

/**
 * The text may scale only as far as the button's fixed height allows, which is why both sizes need
 * a height in the styles.
 */
function Label({size, text, icon, ink = color.white}: {size: Size; text: string; icon?: string; ink?: string}) {
  const fontSize = size === 'tile' ? font.size.small : font.size.md;
  return (
    <>
      {icon ? <Icon name={icon} size={size === 'tile' ? 13 : 17} color={ink} /> : null}
      <Text maxFontSizeMultiplier={mostIn(styles[size].height, fontSize)} style={[styles.text, {color: ink, fontSize}]}>
        {text}
      </Text>
    </>
  );
}

const ClaimedLook = ({size}: {size: Size}) => (
  <View style={[styles.look, styles.claimed]}>
    <Label size={size} icon="check" text="Claimed" />
  </View>
);

/** Takes the press, so that the tile around it does not. */
export function LockedButton({size, ...target}: {size: Size; testID?: string}) {
  return (
    <Touchable
      {...target}
      accessibilityRole="button"
      accessibilityLabel="Locked"
      activeOpacity={1}
      onPress={() => {}}
      style={styles[size]}
    >
      <View style={[styles.look, styles.locked]}>
        <Label size={size} icon="lock" text="Locked" ink={GREY} />
      </View>
    </Touchable>
  );
}

/**
 * Both looks lie on top of each other and swap opacity over TURNING milliseconds. The claim waits
 * for the same time before it goes on, so the turn is finished by then.
 */
function ClaimButton({size, claim, ...target}: {size: Size; claim: Claim; testID?: string}) {
  const [isClaimed, press] = useClaim(claim);
  return (
    <Touchable
      {...target}
      accessibilityRole="button"
      accessibilityLabel={isClaimed ? 'Claimed' : 'Claim'}
      activeOpacity={1}
      onPress={press}
      style={styles[size]}
    >
      <Glide to={{opacity: [isClaimed ? 1 : 0, TURNING]}} style={StyleSheet.absoluteFill}>
        <ClaimedLook size={size} />
      </Glide>
      <Glide to={{opacity: [isClaimed ? 0 : 1, TURNING]}} style={StyleSheet.absoluteFill}>
        <Gradient colors={SHADE} from={[0, 0.5]} to={[1, 0.5]} style={[styles.look, styles.claim]}>
          <Text maxFontSizeMultiplier={mostOnOrange} style={onOrange}>
            Claim
          </Text>
        </Gradient>
      </Glide>
    </Touchable>
  );
}

export const AnimatedButton = memo(function AnimatedButton({index, ...claim}: Omit<Claim, 'attributes'> & {index: number}) {
  const target = useTarget('cart', `ipa-animated-button-${index}`);
  const {status, IPAData} = claim.gift;
  if (status === 'Locked') return <LockedButton {...target} size="tile" />;
  if (status === 'Claimed') {
    // A plain view takes no press of its own, unlike the locked and the claimable button.
    return (
      <View {...target} style={styles.tile}>
        <ClaimedLook size="tile" />
      </View>
    );
  }
  // The store refuses an attribute without a value.
  const threshold = IPAData?.AOV == null ? [] : [{key: 'freeGiftAOV', value: String(IPAData.AOV)}];
  // The gift's mark stays first, as the cart's rules look there. An AOV of 999 adds freeGiftAOV
  // with '999', and 0 is kept as '0'; only null or undefined leaves the attribute out.
  return <ClaimButton {...target} size="tile" claim={{...claim, attributes: [GIFT_LINE, ...threshold]}} />;
});

export function AnimatedButtonDrawer({gift}: {gift: FreeGiftItem}) {
  // No tile fades here, so no animation or removal is passed. The add starts after 1000 ms of
  // turning and these 1000 ms.
  return <ClaimButton size="sheet" claim={{gift, attributes: [GIFT_LINE], tileAnimationDuration: 1000}} />;
}

const styles = StyleSheet.create({
  tile: {width: 112, height: 32},
  sheet: {height: 50},
  look: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.mini, borderRadius: 8},
  locked: {backgroundColor: '#EDEDED'},
  claim: {backgroundColor: color.main_button},
  claimed: {backgroundColor: '#26A41E'},
  text: {fontFamily: font.family.gotham_bold},
});
