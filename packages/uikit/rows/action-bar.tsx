/*
 * Gives the shared action row the kit's look. `ActionBar` and `MenuRow` both draw through `Row`
 * and differ in the title's text preset and the outer style they hand it.
 */
import type {Action} from '#/corvana-core/types';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {ActionBar as Core, type ActionBarAttributes as CoreAttributes} from '#/corvana-ui/rows/action-bar';
import type {ViewStyle} from '#/platform/views';
import type {TextPreset} from '../../corvana-ui/theme/tokens';
import {useTextLook} from '../primitives/use-text-look';
import {useCvThemeState} from '../theme/theme-provider';

/**
 * The omitted three are set by `Row` itself after the attributes are spread, so a value passed in
 * would be overwritten.
 */
export interface ActionBarAttributes extends Omit<CoreAttributes, 'testId' | 'imageResize' | 'imageSize'> {
  noMargin?: boolean;
  corvanaAction?: Action;
}

type RowProps = PressableBlockProps<ActionBarAttributes>;

function Row({attributes, preset, style, ...props}: RowProps & {preset: TextPreset; style: ViewStyle}) {
  const {font} = useCvThemeState();
  const text = useTextLook();
  const title = text(preset, attributes.loading ? 'grey' : 'dark', attributes.fontColor);
  // The block's own container style is spread last and wins, for instance over the bottom margin
  // that `ActionBar` sets.
  const containerStyle = {...style, ...recordOf<ViewStyle>(attributes.containerStyle)};
  return (
    <Core
      {...props}
      attributes={{...attributes, containerStyle, testId: props.clientId, imageResize: 'contain', imageSize: 30}}
      look={{title, subTitle: text('highlighter1', 'grey'), iconSize: font.size.lg}}
    />
  );
}

/** A row that leads somewhere. */
export function ActionBar(props: RowProps) {
  const {drawerItem, noMargin} = props.attributes;
  const {spacing} = useCvThemeState();
  // `noMargin` gives an explicit 0, and `drawerItem` changes the title's preset alone.
  return (
    <Row {...props} preset={drawerItem ? 'pageSubHeading' : 'actionTitle'} style={{marginBottom: noMargin ? 0 : spacing.nano}} />
  );
}

/** The same row in a sub-menu, which draws the lines between them itself. */
export function MenuRow(props: RowProps) {
  return <Row {...props} preset="bodyParagraphRegular" style={{backgroundColor: 'transparent'}} />;
}
