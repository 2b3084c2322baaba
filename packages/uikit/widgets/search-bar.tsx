import {SearchBar as Core, type SearchBarProps as CoreProps} from '#/corvana-ui/search/search-bar';
import {useCvThemeState} from '../theme/theme-provider';

export interface SearchBarProps extends Partial<Omit<CoreProps, 'look' | 'outlastsField'>> {
  /** Older callers pass these; the bar has no way back of its own. */
  topBarView?: unknown;
  onBack?: unknown;
}

/** A search field. A text that is still resting when the bar goes is told all the same. */
export function SearchBar({onPress, ...props}: SearchBarProps) {
  const {color, font, fonts} = useCvThemeState();
  return (
    <Core
      {...props}
      outlastsField
      onPress={(text) => onPress?.(text)}
      look={{fill: color.light, color: color.dark, iconSize: font.size.lg, text: {...fonts.bodyParagraph, fontWeight: 'normal'}}}
    />
  );
}
