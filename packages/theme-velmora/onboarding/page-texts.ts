/** Headlines and labels that the shop edits on its backend. Where one is missing, a screen has its own wording. */
import {escapeHtml} from '#/platform/script/outputs';
import {createStore} from '#/platform/state';
import {type OnboardingPageText, onboardingRevampApiRequests} from '../backend/pets';

export type {OnboardingPageText};

/**
 * The ids under which the backend files each screen's text; `findPageText` compares them with
 * `pageID`.
 */
export const PAGE = {signUp: 1, welcome: 2, firstPet: 3, petsSaved: 4, notifications: 5, reward: 6};

interface PageTextStore {
  pageTexts: OnboardingPageText[];
  setPageTexts(pageTexts?: OnboardingPageText[]): void;
  getPageTextByID(pageID: number): OnboardingPageText | undefined;
}

/**
 * The first match wins. The `?.` passes over empty entries in the backend's list.
 */
export const findPageText = (texts: OnboardingPageText[], wanted: number) => texts.find((text) => text?.pageID === wanted);

export const usePageTextStore = createStore<PageTextStore>({
  pageTexts: [],
  // Replaces the whole list; undefined empties it.
  setPageTexts: (pageTexts): void => usePageTextStore.setState({pageTexts: pageTexts ?? []}),
  getPageTextByID: (pageID): OnboardingPageText | undefined => findPageText(usePageTextStore.getState().pageTexts, pageID),
});

/**
 * Selects one entry, so a component is drawn again when its own text changes, not for every change
 * of the store.
 */
export const usePageText = (pageID: number) => usePageTextStore(({pageTexts}) => findPageText(pageTexts, pageID));

/** Leaves the store alone. */
export async function fetchPageTexts(): Promise<OnboardingPageText[]> {
  // An answer without a list counts as no texts, but a failed request rejects and is left to the
  // caller.
  const texts = (await onboardingRevampApiRequests.getDynamicText())?.response;
  return Array.isArray(texts) ? texts : [];
}

/**
 * Fills the first `[]`: "Hi []!" with "Max" gives "Hi Max!", and no name leaves "Hi !". The
 * replacement is a function so that `$&` in a name stays as it is.
 */
export const withName = (title: string, name?: string | null): string => title.replace('[]', () => name ?? '');

/**
 * For titles drawn as HTML: the title keeps its markup, while the name is escaped.
 */
export const htmlWithName = (title: string, name?: string | null): string => withName(title, escapeHtml(name ?? ''));
