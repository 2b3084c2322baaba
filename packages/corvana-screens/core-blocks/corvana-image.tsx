import {useMemo} from 'react';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {isSet} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord} from '#/corvana-core/types';
import {Image, type ImageProps} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';

const fits = {contain: 'contain', cover: 'cover', stretch: 'fill', center: 'none', repeat: 'cover'} as const;

/** Settings and attributes name how a picture fills its box in the words of React Native. */
export const fitOf = (resizeMode: string) => fits[resizeMode as keyof typeof fits];

export interface CorvanaImageProps extends ImageProps {
  /** The kind of block that the picture belongs to: the shop can choose the view of each. */
  blockName?: string;
  resizeMode?: keyof typeof fits;
}

interface ImageSettings {
  allPlain: unknown;
  cachedByBlock: Map<unknown, unknown>;
  showsView: boolean;
}

const setting = <Value,>(name: string) => getExtensionConfig<Value>('app-settings', name);

let kept: ImageSettings | undefined;

/** Read until the shop has said whether all pictures are plain, and kept from then on. */
function imageSettings(): ImageSettings {
  if (kept) return kept;
  const choices = asList<AnyRecord | null>(setting('block_specific_fast_image'));
  const settings = {
    allPlain: setting('global_disable_fast_image'),
    cachedByBlock: new Map(choices.map((choice) => [choice?.block, choice?.enable])),
    showsView: isSet(setting('image_switcher_debug_mode')),
  };
  if (settings.allPlain !== undefined) kept = settings;
  return settings;
}

/** Whether pictures are kept on the device, and whether each tells so. */
export function imageChoice(blockName?: string): {isCached: boolean; showsView: boolean} {
  const {allPlain, cachedByBlock, showsView} = imageSettings();
  const ofBlock = blockName && cachedByBlock.has(blockName) ? Boolean(cachedByBlock.get(blockName)) : true;
  return {isCached: !isSet(allPlain) && ofBlock, showsView};
}

/** A picture of a block. */
export function CorvanaImage({blockName, resizeMode, ...props}: CorvanaImageProps) {
  const {isCached, showsView} = useMemo(() => imageChoice(blockName), [blockName]);
  const image = <Image fit={resizeMode && fits[resizeMode]} keepOnDevice={isCached} {...props} />;
  if (!showsView) return image;
  return (
    <View>
      {image}
      <Text style={styles.view}>{isCached ? 'Cached' : 'Image'}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  view: {position: 'absolute', bottom: 16, right: 16, padding: 8, color: '#FFFFFF', backgroundColor: 'red'},
});
