/*
 * Shows the bank's offer while its setting is loosely true, and nothing otherwise; the settings
 * may also give the picture and height, in place of the shop's own file and 40.
 */
import {shopFile} from '#/commerce/web-view/shop-origins';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import {Image} from '#/platform/images';
import {getSettings} from '../../settings/settings';

/** The bank's offer. */
export function IciciBanner() {
  const {showIciciBanner, iciciBannerUrl, iciciBannerHeight} = getSettings();
  if (!isLooselyTrue(showIciciBanner)) return null;
  return (
    <Image
      source={iciciBannerUrl || shopFile('banner-bank-offer.svg')}
      fit="fill"
      accessibilityLabel="Bank offer"
      style={{height: wholeNumber(iciciBannerHeight, 40), marginHorizontal: 10, marginTop: 12}}
    />
  );
}
