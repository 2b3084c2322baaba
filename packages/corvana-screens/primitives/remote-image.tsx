import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {appFiles} from '#/files/app-files';
import {Image, type ImageProps, prefetchImage} from '#/platform/images';
import {AppTouchable} from './app-touchable';
import {type CountedPressAttributes, countedPress} from './counted-press';

interface CorvanaRemoteImageProps extends Omit<ImageProps, 'source'> {
  /** A built-in picture, such as "LOGIN_LOGO". */
  name?: string;
  /** Lays the children over the picture. */
  background?: boolean;
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center' | 'repeat';
}

export const fits = {contain: 'contain', cover: 'cover', stretch: 'fill', center: 'none', repeat: 'cover'} as const;

/** A built-in picture; the shop's own one takes its place once it has been fetched. */
export function CorvanaRemoteImage({name, background, resizeMode, children, ...props}: CorvanaRemoteImageProps) {
  const source = useImageSource(name);
  return (
    <Image fit={resizeMode && fits[resizeMode]} accessibilityIgnoresInvertColors={false} {...props} source={source ?? ''}>
      {background && children}
    </Image>
  );
}

function useImageSource(name: string | undefined) {
  const address = configuredAddress(name);
  const {answer: hasArrived} = useAnswer(address, () => prefetchImage(address!));
  return hasArrived ? address : appFiles.fromBundle(name);
}

type ConfiguredImage = {key?: string; media?: {url?: string}} | null;

/** The picture that the shop puts in the place of a built-in one; of several for one name the last counts. */
function configuredAddress(name: string | undefined): string | undefined {
  const images = Object.values(getExtensionConfig<ConfiguredImage[]>('corvana-files', 'images') ?? []);
  return images.filter((image) => image?.key === name && image?.media?.url).at(-1)?.media?.url;
}

/** Whether the app or the shop's configuration has a picture of this name. */
export function hasImage(name: string): boolean {
  return appFiles.fromBundle(name) !== undefined || configuredAddress(name) !== undefined;
}

type ImageAttributes = Pick<
  CorvanaRemoteImageProps,
  'name' | 'background' | 'style' | 'resizeMode' | 'testID' | 'accessibilityLabel'
>;

/** A block's attributes hold much that is no business of a picture. */
const pictureOf = ({name, background, style, resizeMode, testID, accessibilityLabel}: ImageAttributes) => ({
  name,
  background,
  style,
  resizeMode,
  testID,
  accessibilityLabel,
});

export function CorvanaRemoteImageBlock({attributes}: BlockViewProps<ImageAttributes>) {
  return <CorvanaRemoteImage {...pictureOf(attributes)} />;
}

type TouchableAttributes = ImageAttributes & CountedPressAttributes;

export function CorvanaRemoteTouchableImage({attributes, onAction}: {attributes: TouchableAttributes; onAction: OnAction}) {
  return (
    <AppTouchable disableTouch onPress={countedPress(attributes, onAction)}>
      <CorvanaRemoteImage {...pictureOf(attributes)} />
    </AppTouchable>
  );
}
