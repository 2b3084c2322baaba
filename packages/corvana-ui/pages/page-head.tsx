/*
 * Draws the head above a list: up to three texts and, by default, two buttons that choose one or
 * two columns. The choice is not kept here: a press dispatches it as `numColumns`, so whoever
 * draws the list has to read it from the state. A given `look` is spread over the default props of
 * the texts.
 */
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import type {BlockViewProps} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {useSurface} from '../atoms/surface';
import {type TextLook, ThemeText} from '../atoms/theme-text';

interface Attributes {
  title?: string;
  subTitle?: string;
  description?: string;
  /** Offers one or two columns for the list below. */
  layoutSelector?: boolean;
}

/**
 * `name` is translated and read out as the button's label, since the button shows only an icon.
 * `icon` is also the React key, so it must differ between entries.
 */
const layouts = [
  {icon: 'square', name: 'One column', columns: 1},
  {icon: 'grid', name: 'Two columns', columns: 2},
];

export type PageHeadProps = Pick<BlockViewProps<Attributes>, 'attributes' | 'coreDispatch'>;

/** The kit's texts; its title always keeps to one line. */
type PageHeadLook = Record<'title' | 'subTitle' | 'description', TextLook>;

/** The head of a list. */
export function PageHead({attributes, coreDispatch, look}: PageHeadProps & {look?: PageHeadLook}) {
  // Only a missing `layoutSelector` becomes true; false and null both leave the buttons out.
  const {title, subTitle, description, layoutSelector = true} = attributes;
  const {t} = useTexts();
  const {ground, ink, shade} = useSurface();
  // `undefined` lifts the limit on lines. The setting counts only without a `look`; with one, the
  // title gets the limit of 1 and the setting is not even read.
  const titleLines = !look && getExtensionAsBoolean('shopify', 'disablePlpPageHeadTitleLines') ? undefined : 1;
  // The texts stand at the start when they share the row with the buttons, and in the middle when
  // they have it to themselves. Title and description set `style` after the spread, which would
  // drop the style in `look`, so it is merged in again there. The subtitle sets none and keeps the
  // one from the spread.
  return (
    <View style={[styles.row, {backgroundColor: ground}]}>
      <View style={[styles.texts, {alignItems: layoutSelector ? 'flex-start' : 'center'}]}>
        {title ? (
          <ThemeText
            accessibilityRole="header"
            size="md"
            fontFamily="medium"
            color={ink()}
            numberOfLines={titleLines}
            {...look?.title}
            style={[styles.centred, look?.title.style]}
          >
            {title}
          </ThemeText>
        ) : null}
        {subTitle ? (
          <ThemeText size="sm" color="#A9AEB7" {...look?.subTitle}>
            {subTitle}
          </ThemeText>
        ) : null}
        {description ? (
          <ThemeText color={ink('#4F4F4F')} {...look?.description} style={[styles.centred, look?.description.style]}>
            {description}
          </ThemeText>
        ) : null}
      </View>
      {layoutSelector
        ? layouts.map(({icon, name, columns}) => (
            <AppTouchable
              key={icon}
              accessibilityLabel={t(name)}
              onPress={() => coreDispatch({type: 'SET_VALUE', name: 'numColumns', value: columns})}
              style={[styles.layout, {backgroundColor: shade()}]}
            >
              <Icon name={icon} size={18} color={ink('#1B1B1B')} />
            </AppTouchable>
          ))
        : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12},
  texts: {flex: 1, gap: 2},
  centred: {maxWidth: '100%', textAlign: 'center'},
  layout: {padding: 8, borderRadius: 6},
});
