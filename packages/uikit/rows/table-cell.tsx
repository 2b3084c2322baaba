/*
 * Gives the shared cell its text looks, with the total of a list set apart by heading type.
 */
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {TableCell as Core, type TableCellAttributes} from '#/corvana-ui/rows/table-cell';
import {useTextLook} from '../primitives/use-text-look';
import {useCvThemeState} from '../theme/theme-provider';

/** A title and its value. */
export function TableCell(props: PressableBlockProps<TableCellAttributes>) {
  const {font} = useCvThemeState();
  const text = useTextLook();
  // Any other type, or none, gets the body presets. The subtitle and the icon size are the same
  // either way.
  const isTotal = props.attributes.type === 'total';
  const look = {
    title: text(isTotal ? 'h1Heading' : 'bodyParagraph', 'demiDark'),
    subTitle: text('highlighter1', 'grey'),
    value: text(isTotal ? 'h1Heading' : 'bodyParagraphBold'),
    iconSize: font.size.md,
  };
  return <Core {...props} look={look} />;
}
