import {
  type CustomBlockRenderer,
  type CustomTagRendererRecord,
  defaultHTMLElementModels,
  HTMLContentModel,
  RenderHTML,
  type RenderHTMLProps,
  useIMGElementProps,
  useIMGElementState,
} from '@native-html/render';
import {useMemo, useRef} from 'react';
import {type LayoutChangeEvent, Platform, View} from 'react-native';
import {faces} from '../fonts';
import {boldFaceOf} from '../fonts/bold-face';
import {Image} from '../images';
import {hasOneForm, ONLY_FORM} from '../views/own-face';
import {handToSystem} from '../web-view/to-system';
import {foldOf, lineHeightOf} from './fold';
import {Frame} from './frame';
import {withSides} from './sides';
import type {HtmlElement, HtmlProps} from './types';

/** Through the app's own pictures, which draw SVG files and animations on phones too. */
const Picture: CustomBlockRenderer = (props) => {
  const picture = useIMGElementState(useIMGElementProps(props));
  if (picture.type !== 'success' || !picture.source.uri) return <View style={picture.containerStyle} />;
  return (
    <View style={picture.containerStyle}>
      <Image source={picture.source.uri} fit="contain" accessibilityLabel={picture.alt} style={picture.dimensions} />
    </View>
  );
};

const renderers = {img: Picture, iframe: Frame} as CustomTagRendererRecord;
const models = {iframe: defaultHTMLElementModels.iframe.extend({contentModel: HTMLContentModel.block})};

/** In the browser the system's face stands behind each one, as in all other texts. */
const drawnFaces = (names: string[]) =>
  Object.fromEntries(names.map((name) => [name, Platform.OS === 'web' ? `${name}, System` : name]));

/** Where a face has only one form, bold words are written in the face beside it. */
function oneFormed(face: string | undefined, tagStyles: HtmlProps['tagStyles']) {
  if (!hasOneForm(face)) return {tagsStyles: tagStyles};
  const bold = {fontFamily: boldFaceOf(face)};
  const tags = Object.fromEntries(['b', 'strong', 'th', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6'].map((tag) => [tag, bold]));
  return {tagsStyles: {...tags, ...tagStyles}, defaultTextProps: {style: ONLY_FORM}};
}

/** The same record until its content changes: a new one would have the whole text parsed again. */
function useSame<Value>(value: Value): Value {
  const text = JSON.stringify(value);
  // biome-ignore lint/correctness/useExhaustiveDependencies: compared by content
  return useMemo(() => value, [text]);
}

export default function Renderer({
  html,
  width,
  maxImageWidth = width,
  onLink,
  adjust: givenAdjust,
  maxLines,
  onLines,
  testID,
  ...given
}: HtmlProps) {
  const {baseStyle: givenStyle, tagStyles, ignoredStyles, ignoredTags} = useSame(given);
  const {baseStyle, adjust} = useMemo(() => withSides({baseStyle: givenStyle, adjust: givenAdjust}), [givenStyle, givenAdjust]);
  const link = useRef(onLink);
  link.current = onLink;
  const told = useRef(0);

  const settings = useMemo(
    (): Omit<RenderHTMLProps, 'source'> => ({
      baseStyle: baseStyle as RenderHTMLProps['baseStyle'],
      ...(oneFormed(baseStyle?.fontFamily, tagStyles) as Pick<RenderHTMLProps, 'tagsStyles' | 'defaultTextProps'>),
      ignoredStyles: ignoredStyles as RenderHTMLProps['ignoredStyles'],
      ignoredDomTags: ignoredTags,
      domVisitors: adjust && {onElement: (element) => adjust(element as unknown as HtmlElement)},
      fallbackFonts: {
        serif: 'serif',
        'sans-serif': 'System',
        monospace: 'monospace',
        ...drawnFaces([...Object.keys(faces), ...(baseStyle?.fontFamily ? [baseStyle.fontFamily] : [])]),
      },
      customHTMLElementModels: models,
      renderers,
      renderersProps: {
        a: {
          onPress: (_event, address) => {
            if (link.current) link.current(address);
            else handToSystem(address, {byPress: true});
          },
        },
      },
    }),
    [baseStyle, tagStyles, ignoredStyles, ignoredTags, adjust],
  );
  const source = useMemo(() => ({html: html || ' '}), [html]);

  const lineHeight = lineHeightOf({baseStyle});
  const count = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    const lines = lineHeight ? Math.round(layout.height / lineHeight) : 0;
    if (!lines || lines === told.current) return;
    told.current = lines;
    onLines?.(lines);
  };

  return (
    <View testID={testID} style={foldOf({maxLines, baseStyle})}>
      {/* Not shrunk by the clipping view around it, so that all lines are counted. */}
      <View style={{flexShrink: 0}} onLayout={onLines && count}>
        <RenderHTML
          {...settings}
          source={source}
          contentWidth={width}
          computeEmbeddedMaxWidth={(available) => Math.min(available, maxImageWidth)}
        />
      </View>
    </View>
  );
}
