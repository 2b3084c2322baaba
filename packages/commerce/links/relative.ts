/** The shop's own texts name its pages without its address: "/pages/size-guide". */
import {onShopSite} from '../web-view/shop-origins';

/** The whole address behind one that begins with a slash; any other is whole already. */
export function onShop(address: string): string {
  if (address.startsWith('//')) return `https:${address}`;
  return address.startsWith('/') ? onShopSite(address) : address;
}

/** For a text that is shown as a page of its own, where nothing else tells whose links and pictures they are. */
export const withShopAddresses = (html: string): string =>
  html.replace(/(\s(?:href|src)\s*=\s*["']?)(\/[^\s"'>]*)/gi, (_, name: string, address: string) => name + onShop(address));
