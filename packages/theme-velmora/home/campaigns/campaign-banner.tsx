/*
 * Draws the pressable banner of a campaign, as a video or as a picture, and passes the campaign's
 * action to `onAction` on a press. `bannerUrl` decides whether there is a banner at all. A video
 * plays straight from it, while a picture comes from `picture`, which the caller has prepared.
 */
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {spokenName} from '#/corvana-screens/core-blocks/press';
import {Image} from '#/platform/images';
import {StyleSheet, Touchable} from '#/platform/views';
import {SeenVideo} from '../banners/seen-video';

export interface CampaignAttributes {
  /** Its `collectionId` also tells which products are on sale. */
  corvanaAction?: Action;
  bannerUrl?: string;
  isVideo?: unknown;
  imageRatio?: number | string;
  background_color?: string;
}

type Props = Pick<BlockViewProps<CampaignAttributes>, 'attributes' | 'clientId' | 'onAction'> & {
  /** Of a banner that is no video. */
  picture: string | undefined;
  fit?: 'cover' | 'fill';
};

/**
 * Width over height, used when the reading of `imageRatio` comes to 0: a banner 360 wide is then
 * 180 high.
 */
const USUAL_RATIO = 2;

export function CampaignBanner({attributes, clientId, onAction, picture, fit}: Props) {
  const {bannerUrl, isVideo, imageRatio, corvanaAction} = attributes;
  if (!bannerUrl) return null;
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={spokenName(attributes)}
      activeOpacity={1}
      onPress={() => onAction(corvanaAction)}
      style={{width: '100%', aspectRatio: wholeNumber(imageRatio, 0) || USUAL_RATIO}}
    >
      {isVideo ? (
        <SeenVideo clientId={clientId} source={bannerUrl} fit="fill" style={StyleSheet.absoluteFill} />
      ) : (
        <Image source={picture ?? ''} fit={fit} style={StyleSheet.absoluteFill} />
      )}
    </Touchable>
  );
}
