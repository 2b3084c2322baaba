/** The ways to tell friends about the shop. Only WhatsApp carries the customer's own link. */
import {onShopSite} from '#/commerce/web-view/shop-origins';
import {getOption} from '#/corvana-core/settings/build-config';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {openUrl} from '#/platform/links';
import {showAlert} from '#/platform/overlays';
import {getSettings} from '../settings/settings';

const WELCOME = 'Welcome to Velmora!';

/**
 * The shop's name and the discount are read at each call, so settings that arrive after start are
 * used. Without a discount the amount is simply left out.
 */
const invitation = (link: string) =>
  `Hi there! I recently ordered for my pet from ${getOption('shop_site_name')} and loved the experience! \u{1F436}\u{1F431}` +
  " Here's your chance to do the same for your little one. \u2764\uFE0F" +
  ` Use this link to shop for their favourite food, toys and treats and get flat ${getSettings().referralDiscount ?? ''}` +
  ` off on your first order. \u{1F4B8} ${link}`;

/**
 * For shares that say nothing on screen: a failure goes to the console only.
 */
const openQuietly = (address: string) =>
  openUrl(address, {byPress: true}).catch((error) => console.error('The share could not be opened:', error?.message));

/**
 * The `whenOpened` message waits for the address to open; a failure shows the general error
 * instead. Errors end here, so callers need not catch them.
 */
async function post(sharePage: string, query: Record<string, string>, whenOpened?: string): Promise<void> {
  const members = Object.entries(query).map(([name, value]) => `${name}=${encodeURI(value)}`);
  try {
    await openUrl(`${sharePage}?${members.join('&')}`, {byPress: true});
    if (whenOpened) showAlert(whenOpened);
  } catch (error) {
    console.warn('The share could not be opened:', error);
    showAlert(SOMETHING_WENT_WRONG);
  }
}

/**
 * The text is encoded whole, so a "?" or "&" in the customer's link stays part of the message and
 * does not start a new parameter.
 */
export const shareOnWhatsApp = (link: string) => openQuietly(`whatsapp://send?text=${encodeURIComponent(invitation(link))}`);

export const postOnFacebook = () =>
  post(
    `${getOption('facebook_url')}/sharer/sharer.php`,
    {u: onShopSite('/'), quote: 'Hello Guys, This is a testing of facebook share example'},
    'Facebook Opened',
  );

export const shareOnInstagram = () => openQuietly(String(getOption('instagram_profile_url')));

/**
 * Passes no message, so a successful opening is silent.
 */
export const postOnLinkdin = () =>
  post(`${getOption('linkedin_url')}/shareArticle`, {
    url: onShopSite('/'),
    title: WELCOME,
    summary: 'Thanks for sharing Velmora',
  });

/**
 * WELCOME travels here as text=Welcome%20to%20Velmora!
 */
export const postOnTwitter = () => post(`${getOption('twitter_url')}/share`, {url: onShopSite('/'), text: WELCOME});
