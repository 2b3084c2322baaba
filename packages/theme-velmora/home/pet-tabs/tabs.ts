import type {Action, Block} from '#/corvana-core/types';
import {addressOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {deviceStore} from '#/platform/storage';
import type {FlexStyle} from '#/platform/views';
import type {Promoted} from '../promotion';

/** Keys of the device, which the pets' onboarding writes too. */
export const SELECTED_TAB = 'selected_tab';
export const IS_CATEGORY_SELECTED = 'is_category_selected';

export interface TabBarAttributes {
  tile_alignment?: FlexStyle['justifyContent'];
  grad_color1?: string;
  grad_color2?: string;
  inactive_background_color?: string;
  inactive_border_color?: string;
  border_width?: number | string;
  tabBarWidth?: unknown;
  tabBarRadius?: number;
  spaceBetweenTiles?: number;
  active_txt_color?: string;
  inactive_txt_color?: string;
  txt_size?: number | string;
  image_backgroundcolor?: string;
}

export interface PetTab extends Promoted {
  key: string;
  title: string;
  image?: string;
  isAll?: unknown;
  pageId?: string;
  actionParams?: Action;
}

export const tabsOf = (blocks: Block[] | undefined): PetTab[] =>
  listedBlocks(blocks).map(({id, attributes = {}}, place) => ({
    ...attributes,
    key: textOf(id) ?? `place-${place}`,
    title: textOf(attributes.label) ?? '',
    image: addressOf(attributes.image),
  }));

/** A title that the page no longer has gives the tab that is open, which has another name by now, or else the first one. */
export const tabNamed = (tabs: PetTab[], title: string | null, openPage?: string) =>
  tabs.find((tab) => tab.title === title) ?? tabs.find(({pageId}) => pageId && pageId === openPage) ?? tabs[0];

/** The page with which the tabs open. */
export const pageOfChosenPet = async ({innerBlocks}: Block) =>
  tabNamed(tabsOf(innerBlocks), await deviceStore.get(SELECTED_TAB))?.pageId;

export const currentColors = ({grad_color1, grad_color2}: TabBarAttributes): [string, string] => [
  grad_color1 || '#387A04',
  grad_color2 || '#99C279',
];

const NARROW_TAB = 40;

/** "All" is narrow, unless the page has switched `tabBarWidth` off. */
export function tabWidth({isAll}: Pick<PetTab, 'isAll'>, count: number, tabBarWidth: unknown, windowWidth: number): number {
  const room = windowWidth - 24 - 4 * count;
  if (tabBarWidth !== undefined && !tabBarWidth) return room / count;
  return isAll ? NARROW_TAB : (room + NARROW_TAB) / count;
}
