import type {ComponentType} from 'react';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {CorvanaRemoteImageBlock, CorvanaRemoteTouchableImage} from '../primitives/remote-image';
import {Banner} from './banner/banner';
import {BottomBarHandler, HeaderIconHandler, TopBarHandler} from './bars/bar-handlers';
import {LayoutBlock} from './containers/layout-block';
import {Menu} from './containers/menu';
import {CorvanaRepeatItem} from './containers/repeat-item';
import {Schedule} from './containers/schedule';
import {ErrorLayout} from './errors/error-layout';
import {Grid} from './grid/grid';
import {GridItem} from './grid/grid-item';
import {CoreMenu} from './menu/core-menu';
import {SampleMenuItem} from './menu/sample-menu-item';
import {PlaygroundBlock} from './playground/playground-block';
import {RemoteBlock, RemoteBundleBlock} from './remote/remote-blocks';
import {Row} from './row/row';
import {ImageScroller} from './scroller/image-scroller';
import {ScrollerImage} from './scroller/scroller-image';
import {Slider} from './slider/slider';
import {CorvanaSlot} from './slots/corvana-slot';
import {Heading} from './text/heading';
import {CorvanaVideo} from './video/corvana-video';

/** The module of a view runs when `view` is first called, which is when the block is first drawn. */
// biome-ignore lint/suspicious/noExplicitAny: each view declares the attributes that it reads
const block = (name: string, view: () => ComponentType<any>): NamedBlockType => ({
  name,
  get View() {
    return view();
  },
});

/** Marks a place: for the packages that add blocks next to it, or for the next step of a long page. */
const Mark = () => null;

const coreBlocks = [
  block('corvana/slot', () => Mark),
  block('corvana/remoteImage', () => CorvanaRemoteImageBlock),
  block('corvana/remoteTouchableImage', () => CorvanaRemoteTouchableImage),
  block('corvana/core-menu', () => CoreMenu),
  block('corvana/error-block', () => ErrorLayout),
  block('corvana/sample-core-menu', () => SampleMenuItem),
  block('corvana/row', () => Row),
  block('corvana/heading', () => Heading),
  block('corvana/sal-play', () => PlaygroundBlock),
  block('corvana/remote-bundle-block', () => RemoteBundleBlock),
  block('corvana/slot-block', () => CorvanaSlot),
  block('corvana/video', () => CorvanaVideo),
  block('corvana/grid', () => Grid),
  block('corvana/grid-item', () => GridItem),
  block('corvana/banner', () => Banner),
  block('corvana/slider', () => Slider),
  block('corvana/repeat-item', () => CorvanaRepeatItem),
  block('corvana/imagescroller', () => ImageScroller),
  block('corvana/imagescroller-item', () => ScrollerImage),
  block('corvana/menu', () => Menu),
  block('corvana/schedule-block', () => Schedule),
  block('corvana/layout-block', () => LayoutBlock),
  block('remote-blocks/block', () => RemoteBlock),
  block('corvana/header-icon-handler', () => HeaderIconHandler),
  block('corvana/bottom-tabs-handler', () => BottomBarHandler),
  block('corvana/top-bar-handler', () => TopBarHandler),
  block('corvana/page-break', () => Mark),
];

/** The blocks that every page may use. Packages that load later can replace any of them by name. */
export function registerCoreBlocks(): void {
  registerBlockTypes(coreBlocks);
}
