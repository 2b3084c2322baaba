/*
 * Orders the provider's suggestions by kind, keeps the first six and gives them the app's shape; a
 * separate function orders such a list by its texts.
 */
import type {PredictiveQuerySuggestion} from '#/plugins/search-providers/shapes';
import type {UnbxdSuggestion} from './replies';

const KINDS = ['PROMOTED_SUGGESTION', 'TOP_SEARCH_QUERIES', 'KEYWORD_SUGGESTION', 'IN_FIELD'];
const MOST = 6;

/**
 * A kind outside of the list gives -1 and so sorts before the promoted ones.
 */
const rankOf = ({doctype = ''}: UnbxdSuggestion) => KINDS.indexOf(doctype);

export function convertSuggestions(documents?: UnbxdSuggestion[]): PredictiveQuerySuggestion[] {
  const ranked = [...(documents ?? [])].sort((one, other) => rankOf(one) - rankOf(other));
  return ranked.slice(0, MOST).map(({autosuggest, trackingParameters = ''}) => {
    // A letter after an apostrophe counts as a word's first: "dog's bed" becomes "Dog'S Bed".
    const text = autosuggest?.replace(/\b\w/g, (letter) => letter.toUpperCase()) ?? '';
    return {text, value: text, styledText: autosuggest, trackingParameters};
  });
}

export const sortByText = (suggestions: PredictiveQuerySuggestion[]) =>
  [...suggestions].sort((one, other) => one.text.localeCompare(other.text));
