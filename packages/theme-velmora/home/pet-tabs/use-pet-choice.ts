/*
 * Keeps the chosen pet in step between the screen and the device. Each time the screen gains
 * focus, or the tabs change, the stored title and the mark "already asked" are read; a choice then
 * changes the title on screen and writes it back. The title is only a name, and the tab itself is
 * looked up anew on each render.
 */
import {useEffect, useRef, useState} from 'react';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {cleverTap} from '#/platform/marketing';
import {useIsFocused} from '#/platform/navigation';
import {deviceStore} from '#/platform/storage';
import {pause} from '#/platform/time';
import {getSettings} from '../../settings/settings';
import {trackPromotionChoice} from '../promotion';
import {IS_CATEGORY_SELECTED, type PetTab, SELECTED_TAB, tabNamed} from './tabs';

/** The spinner is drawn before the other tab's page is built. */
const SWITCH_DELAY = 100;

const breedOf = (title: string) => (title === 'Dogs' ? 'Dog' : title === 'Cats' ? 'Cat' : title);

/**
 * Never rejects, so a failed write is logged and the steps after it still run; otherwise `select`
 * would leave the spinner turning.
 */
const keep = (key: string, text: string) =>
  deviceStore.set(key, text).catch((error) => console.error('The chosen pet could not be kept:', error));

/** For which pet the shopper is shopping, and whether that has still to be asked. */
export function usePetChoice(tabs: PetTab[]) {
  // Nothing until the device has answered: the first tab's page must not be built only to be thrown away.
  const [title, setTitle] = useState<string>();
  // Set after the write, which makes the screen view reporter look again once the device holds the
  // title.
  const [keptTitle, setKeptTitle] = useState<string>();
  const [isAsking, setAsking] = useState(false);
  const [isLoading, setLoading] = useState(false);
  const [closingCounts] = useState(() => isLooselyTrue(getSettings().closePopUpTabBar));
  const isFocused = useIsFocused();

  // biome-ignore lint/correctness/useExhaustiveDependencies: other tabs may hold the stored one
  useEffect(() => {
    if (!isFocused) return;
    // An answer that arrives after the focus or the tabs have changed is dropped.
    let isWanted = true;
    Promise.all([deviceStore.get(SELECTED_TAB), deviceStore.get(IS_CATEGORY_SELECTED)]).then(
      ([stored, isChosen]) => {
        if (!isWanted) return;
        setAsking(isChosen !== 'true');
        // The stored title wins over the one on screen. With neither, the title still becomes
        // defined, so that a tab opens.
        setTitle((current) => stored || current || '');
      },
      (error) => {
        console.error('The chosen pet could not be read:', error);
        setTitle((current) => current ?? '');
      },
    );
    return () => {
      isWanted = false;
    };
  }, [isFocused, tabs]);

  async function remember(tab: PetTab) {
    await keep(SELECTED_TAB, tab.title);
    setKeptTitle(tab.title);
    cleverTap.updateProfile({'Pet Breed': breedOf(tab.title)});
  }

  async function select(tab: PetTab) {
    setLoading(true);
    await pause(SWITCH_DELAY);
    setTitle(tab.title);
    trackPromotionChoice(tab, 'blockLabel');
    await remember(tab);
    setLoading(false);
  }

  // The mark is written last, after the tab itself has been kept.
  async function answer(tab: PetTab) {
    setAsking(false);
    await select(tab);
    await keep(IS_CATEGORY_SELECTED, 'true');
  }

  async function decline() {
    setAsking(false);
    const all = tabs.find(({isAll}) => isAll) ?? tabs[0];
    if (!all) return;
    trackPromotionChoice(all, 'blockLabel', {type: 'close'});
    setTitle(all.title);
    // Without the mark the question comes back the next time the screen gains focus.
    if (closingCounts) await keep(IS_CATEGORY_SELECTED, 'true');
    await remember(all);
  }

  // Remembers the page of the last render. If "Dogs" becomes "Dogs & puppies", the title finds
  // nothing but the page id still finds the tab.
  const openPage = useRef<string>(undefined);
  const current = title === undefined ? undefined : tabNamed(tabs, title, openPage.current);
  openPage.current = current?.pageId;
  return {current, keptTitle, isLoading, isAsking: isAsking && isFocused, select, answer, decline};
}
