/*
 * Draws the social signs in a white box, with a callback that turns an icon name into a
 * `LayoutIcon` of size 20.
 */
import {SocialSigns} from '#/corvana-ui/rows/social-link-bar';
import {WhiteBox} from '../../primitives/white-box';
import {LayoutIcon} from '../../rows/layout-icon';

export const SocialLinkBar = () => (
  <WhiteBox>
    <SocialSigns draw={(iconName) => <LayoutIcon key={iconName} clientId={iconName} attributes={{iconName, iconSize: 20}} />} />
  </WhiteBox>
);
