import {useState} from 'react';
import type {Block} from '#/corvana-core/types';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';

/** The entry that opened a level. */
export type Crumb = Partial<Block> & {title?: string};

const MAIN_MENU: Crumb = {attributes: {text: 'Main menu'}};

/** The level that a sub-menu shows and the way to it. Changed inner blocks show when it next returns to its first level. */
export function useMenuItems({innerBlocks}: {innerBlocks?: Block[]}) {
  const firstLevel = () => ({items: listedBlocks(innerBlocks), breadCrumb: [MAIN_MENU]});
  const [{items, breadCrumb}, setMenu] = useState(firstLevel);
  const resetMenu = () => setMenu(firstLevel());
  return {
    items,
    breadCrumb,
    resetMenu,
    setCurrentItems: (entry: Block, children: Block[]) => setMenu({items: children, breadCrumb: [...breadCrumb, entry]}),
    onPressBracumb(crumb: Crumb, index: number) {
      if (index === 0) resetMenu();
      else setMenu({items: listedBlocks(crumb.innerBlocks), breadCrumb: breadCrumb.slice(0, index + 1)});
    },
  };
}
