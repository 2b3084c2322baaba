/*
 * Hands the shared page head the kit's text looks and passes its attributes and dispatch on
 * unchanged.
 */
import {PageHead as Core, type PageHeadProps} from '#/corvana-ui/pages/page-head';
import {useTextLook} from '../primitives/use-text-look';
import {useCvThemeState} from '../theme/theme-provider';

/** The head of a list, with a switch between one column and two. */
export function PageHead({attributes, coreDispatch}: PageHeadProps) {
  const {spacing} = useCvThemeState();
  const text = useTextLook();
  const description = text('bodyParagraph', 'demiDark');
  const apart = {fontSize: 13, marginTop: spacing.base, marginBottom: spacing.small};
  // `apart` stands last in the description's style list, so its size of 13 wins over the preset's.
  const look = {
    title: text('actionTitle'),
    subTitle: text('highlighter1', 'grey'),
    description: {...description, style: [description.style, apart]},
  };
  return <Core attributes={attributes} coreDispatch={coreDispatch} look={look} />;
}
