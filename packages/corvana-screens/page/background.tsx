/*
 * Draws what stands behind a page and what stands in for it while it loads. The wrapper puts the
 * page's children over a picture chosen by the page's attributes, and the loading view centres the
 * shop's own picture on a plain ground. Both take their defaults from the styles at the end and
 * let the shop's styles override them.
 */
import type {ReactNode} from 'react';
import type {AnyRecord} from '#/corvana-core/types';
import {Image, type ImageProps, type ImageSource} from '#/platform/images';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';

interface BackgroundAttributes {
  pageBackgroundImageSrc?: ImageSource;
  pageBackgroundImageUri?: string;
  pageBackgroundImageResizeMode?: string;
  pageBackgroundImageStyle?: ViewStyle;
  pageBackgroundContainerStyle?: ViewStyle;
}

/**
 * Modes that are named differently here or need no change; one that is not listed, such as
 * "repeat", ends as "cover".
 */
const fits: Record<string, ImageProps['fit']> = {contain: 'contain', stretch: 'fill', center: 'none'};

/** Lays the page over its picture, if it has one. */
export function ImageBackgroundWrapper({attributes = {}, children}: {attributes?: AnyRecord; children: ReactNode}) {
  const {
    pageBackgroundImageSrc,
    pageBackgroundImageUri,
    pageBackgroundImageResizeMode: mode = 'cover',
    pageBackgroundImageStyle,
    pageBackgroundContainerStyle = styles.fill,
  } = attributes as BackgroundAttributes;
  // An empty source counts as none, so the address is tried next.
  const source = pageBackgroundImageSrc || pageBackgroundImageUri;
  // Without a picture no view is put around the page, so the container style has no effect either.
  if (!source) return children;
  return (
    <View style={pageBackgroundContainerStyle}>
      <Image
        accessibilityIgnoresInvertColors={false}
        source={source}
        fit={fits[mode] ?? 'cover'}
        style={[StyleSheet.absoluteFill, pageBackgroundImageStyle]}
      />
      {children}
    </View>
  );
}

export interface LoadingBrand {
  enable?: unknown;
  loadingImage?: {url?: string};
  backgroundStyle?: ViewStyle;
  imageStyle?: ViewStyle;
}

/** What the shop shows in place of skeletons. */
export function BrandedLoading({loadingImage, backgroundStyle, imageStyle}: LoadingBrand) {
  return (
    <View accessible accessibilityRole="progressbar" accessibilityLabel="Loading" style={[styles.loading, backgroundStyle]}>
      {loadingImage?.url ? <Image source={loadingImage.url} fit="contain" style={[styles.loadingImage, imageStyle]} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  loading: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#ffffff'},
  loadingImage: {width: 100, height: 100},
});
