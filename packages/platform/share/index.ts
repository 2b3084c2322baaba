import {Platform, Share} from 'react-native';
import {aboveOverlays} from '#/platform/overlays/system-page';
import type {SharedContent} from './types';

/** False when the shopper closes the share sheet. */
export async function shareText({message = '', url, title}: SharedContent): Promise<boolean> {
  // Android shares the message only, so the address goes into it.
  const text = Platform.OS === 'android' && url && !message.includes(url) ? `${message} ${url}`.trim() : message;
  const {action} = await aboveOverlays(() => Share.share(url ? {message: text, url, title} : {message: text, title}));
  return action !== Share.dismissedAction;
}
