/** From the records that the page editor stores for a personal banner to styles. All their numbers are texts. */
import {textOr, wholeNumber} from '#/corvana-core/settings/readings';
import {lengthOf} from '#/corvana-screens/core-blocks/attributes';
import type {FlexAlignType, TextStyle, ViewStyle} from '#/platform/views';
import {placeOnPicture} from '../on-picture';

/**
 * Keys are made of a prefix and a name, such as `title_margin_top`. Values are unknown because
 * they come from storage, so they are read through `readerOf` or converted on the spot.
 */
export type StyleRecord = Record<string, unknown>;

/** In the order in which they are drawn. */
export const TEXT_GROUPS = {
  title: {sizeKey: 'title_font_size', size: 25, weight: '700', iosPadding: 0.8},
  heading: {sizeKey: 'heading_text_size', size: 20, weight: '500', iosPadding: 0.8},
  sub_heading: {sizeKey: 'sub_heading_text_size', size: 16, weight: '400', iosPadding: 0.6},
};

/**
 * Also the prefix of the group's keys in its record. The font size does not follow that pattern
 * for each group, hence `sizeKey`.
 */
export type TextGroup = keyof typeof TEXT_GROUPS;

/**
 * From the outside in: `box` goes around a line and `stretch` around its row of segments. `text`
 * is for plain and bold segments, `highlight` and `highlightText` for the marked ones.
 */
export interface LineStyles {
  box: ViewStyle;
  stretch: ViewStyle;
  text: TextStyle;
  highlight: ViewStyle;
  highlightText: TextStyle;
}

/**
 * On iOS this shrinks the upper and lower margins of a line, the upper and lower padding of a
 * highlight, and the side margins of the text box.
 */
const IOS_SHARE = 0.8;

/**
 * Read by way of `Object.hasOwn`, so a text like "constructor" finds nothing instead of a member
 * of the prototype.
 */
const ALIGNMENTS: Record<string, FlexAlignType> = {
  left: 'flex-start',
  'flex-start': 'flex-start',
  center: 'center',
  right: 'flex-end',
  'flex-end': 'flex-end',
  stretch: 'stretch',
};

/** Authors write alignments of texts and of boxes alike; phones refuse what they do not know. */
export const alignmentOf = (given: unknown): FlexAlignType | undefined =>
  Object.hasOwn(ALIGNMENTS, String(given)) ? ALIGNMENTS[String(given)] : undefined;

/**
 * Binds a prefix, so that `readerOf(record, 'title').number('margin_top')` reads
 * `title_margin_top`. A missing number counts as 0.
 */
function readerOf(record: StyleRecord, prefix: string) {
  const number = (key: string) => wholeNumber(record[`${prefix}_${key}`], 0);
  const text = <Fallback>(key: string, fallback?: Fallback) => textOr(record[`${prefix}_${key}`], fallback);
  // `upright` scales top and bottom only. Left is stored as start and right as end, so these sides
  // turn with the direction of reading, unlike the place of the text box.
  const sides = (kind: 'margin' | 'padding', upright = 1): ViewStyle => ({
    [`${kind}Start`]: number(`${kind}_left`),
    [`${kind}End`]: number(`${kind}_right`),
    [`${kind}Top`]: number(`${kind}_top`) * upright,
    [`${kind}Bottom`]: number(`${kind}_bottom`) * upright,
  });
  return {number, text, sides};
}

/**
 * A weight stored as a number becomes a text; an empty one leaves the style unset.
 */
const weightOf = (given: unknown) => (given ? String(given) : undefined) as TextStyle['fontWeight'];

/**
 * Reads two sets of keys from one record: those of the group, as in `title_…`, and those of its
 * highlights, as in `colored_title_…`.
 */
export function lineStyles(group: TextGroup, record: StyleRecord, isIos: boolean): LineStyles {
  const {sizeKey, size, weight, iosPadding} = TEXT_GROUPS[group];
  const {number, text, sides} = readerOf(record, group);
  const colored = readerOf(record, `colored_${group}`);
  const share = isIos ? IOS_SHARE : 1;
  const backgroundColor = text<undefined>('background_color');
  // Kept apart because the top is added to below. On iOS, a sub heading with a padding of 10 gets
  // 10 * 0.6 = 6, and 4 more if it has a background, which makes 10 again.
  const padding = sides('padding', isIos ? iosPadding : 1);
  // Missing or 0 means 1, since a scale of 0 would make the line vanish. On iOS what is above 1 is
  // halved: 3 becomes 1.5, and 2 becomes 1.
  const stretch = number('text_scaleX') || 1;
  const textShadowColor = text<undefined>('text_shadow_color');
  // One stored width serves for both directions of the shadow. It has no effect without a shadow
  // colour, as the whole group of shadow styles is then left out.
  const textShadowOffset = number('text_shadow_offset_width');
  const fontFamily = text('font_family', 'Arial');
  return {
    box: {
      ...sides('margin', share),
      ...padding,
      paddingTop: Number(padding.paddingTop) + (isIos && backgroundColor ? 4 : 0),
      justifyContent: 'center',
      alignItems: alignmentOf(text('text_align')) ?? 'flex-start',
      backgroundColor,
      borderRadius: number('border_radius'),
      borderWidth: number('border_width'),
      borderColor: text('border_color', 'transparent'),
      elevation: number('elevation'),
      shadowColor: text('shadow_color', 'transparent'),
      shadowOffset: {width: number('shadow_offset_width'), height: number('shadow_offset_height')},
      shadowOpacity: number('shadow_opacity'),
      shadowRadius: number('shadow_radius'),
    },
    stretch: {transform: [{scaleX: isIos && stretch > 1 ? stretch / 2 : stretch}]},
    text: {
      color: text('font_color', '#000000'),
      fontFamily,
      fontSize: wholeNumber(record[sizeKey], 0) || size,
      fontStyle: text('font_style', 'normal') as TextStyle['fontStyle'],
      fontWeight: weightOf(record[`${group}_font_weight`] || weight),
      ...(textShadowColor && {
        textShadowColor,
        textShadowOffset: {width: textShadowOffset, height: textShadowOffset},
        textShadowRadius: number('text_shadow_offset_radius'),
      }),
    },
    highlight: {
      ...colored.sides('padding', share),
      backgroundColor: colored.text<undefined>('background_color'),
      borderRadius: colored.number('border_radius'),
    },
    highlightText: {
      fontFamily,
      fontWeight: weightOf(record[`colored_${group}_background_font_weight`]),
      fontSize: colored.number('background_text_size') || undefined,
    },
  };
}

/** The box that holds the lines and the button. */
export function textBoxStyle(record: StyleRecord, isIos: boolean): ViewStyle {
  const {number, text} = readerOf(record, 'container');
  // On iOS the side margins are the common ones times 0.8, but top and bottom have keys of their
  // own, such as `container_margin_top_ios`, and are taken unscaled.
  const [share, ending] = isIos ? [IOS_SHARE, '_ios'] : [1, ''];
  return {
    width: lengthOf(record.container_width) || '50%',
    ...placeOnPicture(
      alignmentOf(text('alignment')) ?? 'flex-end',
      number('margin_left') * share,
      number('margin_right') * share,
    ),
    marginTop: number(`margin_top${ending}`),
    marginBottom: number(`margin_bottom${ending}`),
  };
}

/**
 * The same on both systems, so no share is applied. An unknown alignment leaves `alignSelf` unset,
 * and a font size of 0 gives 8.
 */
export function buttonStyles(record: StyleRecord): {box: ViewStyle; label: TextStyle} {
  const {number, text, sides} = readerOf(record, 'button');
  return {
    box: {
      ...sides('margin'),
      ...sides('padding'),
      alignSelf: alignmentOf(text('alignment')),
      backgroundColor: text('background_color', '#e35605'),
      borderRadius: wholeNumber(record.button_border_radius, 5),
    },
    label: {color: '#fff', fontWeight: '500', fontSize: number('font_size') || 8, fontFamily: text<undefined>('font_family')},
  };
}
