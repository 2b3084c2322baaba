/*
 * Draws one promotion as a picture a little under half the window wide. A tap sorts the link into
 * chat or collection, reports it to analytics and passes the matching action to `onAction`, which
 * does the navigating.
 */
import type {Action, OnAction} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {StyleSheet, Touchable} from '#/platform/views';
import {trackBoth} from '../analytics/track';
import {getOptimizedImageUrl} from '../design/optimized-image';
import {color} from '../design/tokens';

export interface Promotion {
  image_url?: string;
  title?: string;
  redirect_link?: string;
}

const CHAT_HOST = 'wa.me';

/** A tall picture between the products, which opens a collection or a chat. */
export function PromoCard({card, surface, onAction}: {card: Promotion; surface?: string; onAction?: OnAction}) {
  const {title, redirect_link: link = ''} = card;
  const {width} = useWindowSize();

  function open(): void {
    const isChat = link.includes(CHAT_HOST);
    // A chat keeps its whole link as the handle; a collection takes what follows the last slash,
    // so `/collections/rings` gives `rings` and a missing link gives an empty handle.
    const handle = isChat ? link : link.split('/').pop();
    const action: Action = isChat
      ? {action: 'OPEN_WEBVIEW', title: '', url: link}
      : {action: 'OPEN_COLLECTION', title, params: {handle}};
    // The event goes out before the action, and also where no `onAction` is given.
    trackBoth('promo_card_clicked', {page_type: surface || 'collection-page', collection_name: title, collection_handle: handle});
    onAction?.(action);
  }

  return (
    <Touchable accessibilityRole="link" accessibilityLabel={title} activeOpacity={0.8} onPress={open} style={styles.area}>
      <Image source={getOptimizedImageUrl(card.image_url ?? '', 'collection')} style={[styles.picture, {width: width / 2.07}]} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: {backgroundColor: color.white},
  picture: {height: 510, marginHorizontal: 4, borderRadius: 14},
});
