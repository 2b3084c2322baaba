/*
 * Draws the invitation page: a banner, the customer's referral link, a copy button, share buttons
 * and the terms. The link is asked for with the email and names from the user's profile, and then
 * goes from `InviteFriend` to the copy action and to whichever share function is pressed. The page
 * does not wait for it: everything else is drawn at once, and the link's box fills when the answer
 * comes.
 */
import {useUserProfile} from '#/commerce/customer/profile/use-user-profile';
import {getOption} from '#/corvana-core/settings/build-config';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {request} from '#/platform/http';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../analytics/track';
import {face, mostIn, onOrange} from '../design/face';
import dogAndCatPicture from '../design/pictures/pets/dog-and-cat.svg';
import {color, spacing} from '../design/tokens';
import {getSettings} from '../settings/settings';
import {send} from '../shell/ways';
import {postOnFacebook, postOnLinkdin, postOnTwitter, shareOnInstagram, shareOnWhatsApp} from './shares';

/**
 * The order here is the order of the buttons. `name` is both the React key and the label for
 * screen readers, so it must be unique, and each `share` is called with the link alone.
 */
const NETWORKS = [
  {name: 'WhatsApp', icon: 'message-circle', backgroundColor: '#25D366', share: shareOnWhatsApp},
  {name: 'Facebook', icon: 'facebook', backgroundColor: '#1877F2', share: postOnFacebook},
  {name: 'Instagram', icon: 'instagram', backgroundColor: '#D62976', share: shareOnInstagram},
  {name: 'LinkedIn', icon: 'linkedin', backgroundColor: '#0A66C2', share: postOnLinkdin},
  {name: 'Twitter', icon: 'twitter', backgroundColor: '#1D9BF0', share: postOnTwitter},
];

/**
 * The text of a term is also its React key, so no two may be alike.
 */
const TERMS = [
  'Your referral code can only be used by new customers and cannot be clubbed together with other discount offers',
  'Self referrals are not allowed and would be put on hold.',
  'Your coupon code will be sent 10 days after your friend completes a purchase.',
];

/**
 * The values travel as a `query` object and are not joined into the address by hand, so a first
 * name such as "A&B" stays one value. An answer without `refLink` gives an empty string; a
 * rejected request is not caught here and passes to the caller.
 */
async function fetchRefralLink(query: Record<'email' | 'fname' | 'lname', string>): Promise<string> {
  const {data} = await request<{refLink?: string}>('GET', `${getOption('referralServiceBaseUrl')}/getRefralLinkMobile`, {query});
  return data?.refLink ?? '';
}

/** Empty until the service has answered. */
function useReferralLink(): string {
  // The list given to `useAnswer` holds the same three values that `ask` sends. A value added to
  // the query belongs in both places, so that the answer stays tied to what was asked.
  const {email, firstName, lastName} = useUserProfile();
  const ask = () => fetchRefralLink({email, fname: firstName, lname: lastName});
  return useAnswer([email, firstName, lastName], ask, 'The referral link could not be fetched:').lastAnswer ?? '';
}

export function InviteFriend() {
  const link = useReferralLink();
  // An empty or missing setting falls back to the bundled picture. The fit changes with it: a
  // banner covers the whole box and may be cropped, while the bundled picture is shown entire.
  const banner = getSettings().inviteFrndsBannerUrl;

  // The event is tracked first, and then the link is sent off as an action; the copying itself is
  // left to the handler of `COPY_TO_CLIPBOARD`.
  function copyToClipBoard() {
    trackBoth('referral_link_copied');
    send({action: 'COPY_TO_CLIPBOARD', text: link, title: 'Referral Link Copied'});
  }

  // The copy button has a fixed height of 44, so `mostIn` derives from that height and the font
  // size how far the system's text scaling may enlarge the label. Reading the height from the
  // style keeps the limit right when the button changes. The network buttons are only 30 wide, and
  // a `hitSlop` of 10 on each side makes 50 to touch.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.column}>
      <Image source={banner || dogAndCatPicture} fit={banner ? 'cover' : 'contain'} style={styles.banner} />
      <View style={styles.linkBox}>
        <Text selectable style={styles.link}>
          {link}
        </Text>
      </View>
      <Touchable accessibilityRole="button" activeOpacity={0.7} onPress={copyToClipBoard} style={styles.copy}>
        <Icon name="copy" size={16} color={color.white} />
        <Text maxFontSizeMultiplier={mostIn(styles.copy.height, onOrange.fontSize)} style={onOrange}>
          Copy link
        </Text>
      </Touchable>
      <Text accessibilityRole="header" style={styles.heading}>
        Share on social media
      </Text>
      <View style={styles.networks}>
        {NETWORKS.map(({name, icon, backgroundColor, share}) => (
          <Touchable
            key={name}
            accessibilityRole="button"
            accessibilityLabel={name}
            hitSlop={10}
            onPress={() => share(link)}
            style={[styles.network, {backgroundColor}]}
          >
            <Icon name={icon} size={17} color={color.white} />
          </Touchable>
        ))}
      </View>
      <Text style={styles.note}>Don’t worry! You’ll see a preview before you post</Text>
      <Text accessibilityRole="header" style={styles.heading}>
        Terms and conditions
      </Text>
      {TERMS.map((term) => (
        <View key={term} style={styles.term}>
          <Text style={face('bold', 'mini')}>•</Text>
          <Text style={styles.termText}>{term}</Text>
        </View>
      ))}
    </ScrollView>
  );
}

/**
 * `linkBox` has a least height and no fixed one: it holds its place while the link is empty and
 * grows when a long link wraps. `flex: 1` in `termText` makes a long term wrap beside its bullet.
 * A radius of 15, half of 30, makes the network buttons round.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: color.white},
  column: {alignItems: 'center', gap: spacing.base, paddingBottom: spacing.xl},
  banner: {width: '100%', height: 300},
  linkBox: {
    width: '94%',
    minHeight: 48,
    justifyContent: 'center',
    padding: spacing.small,
    borderWidth: 2,
    borderRadius: 12,
    borderColor: color.dark_orange,
  },
  link: {...face('medium', 'base', color.orange_text), fontSize: 14, textAlign: 'center'},
  copy: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.small,
    height: 44,
    paddingHorizontal: spacing.xl,
    borderRadius: 12,
    backgroundColor: color.main_button,
  },
  heading: {...face('bold', 'semi'), marginTop: spacing.small},
  networks: {flexDirection: 'row', gap: spacing.lg},
  network: {width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center'},
  note: face('book', 'mini', color.grey_txt),
  term: {width: '90%', flexDirection: 'row', gap: spacing.small},
  termText: {...face('book', 'mini', color.drawerTextBody), flex: 1, lineHeight: 17},
});
