/*
 * Ties the names that a page's blocks carry to the views that draw them and hands the whole table
 * to the block registry in one call. Loading the module only builds the table; nothing reaches the
 * registry until registerCoreBlocks runs. The test page shows the order in use: core blocks first,
 * then its own extra block, then the sync of the block store.
 */
import {blockType, registerBlockTypes, STILL, STILL_UNLESS_FILLING} from '#/corvana-core/plugins/blocks';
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

/** Marks a place: for the packages that add blocks next to it, or for the next step of a long page. */
const Mark = () => null;

/**
 * The first argument must equal the `name` in the page's data, so changing a string here cuts
 * blocks that use it off from their view. Names that look alike differ: "corvana/slot" is a mark
 * that draws nothing, while "corvana/slot-block" draws what packages supply. The view is given
 * through a function that returns it, and the optional third argument is left out for blocks such
 * as the slot, the menu and the remote ones.
 */
const coreBlocks = [
  blockType('corvana/slot', () => Mark),
  blockType('corvana/remoteImage', () => CorvanaRemoteImageBlock),
  blockType('corvana/remoteTouchableImage', () => CorvanaRemoteTouchableImage),
  blockType('corvana/core-menu', () => CoreMenu),
  blockType('corvana/error-block', () => ErrorLayout),
  blockType('corvana/sample-core-menu', () => SampleMenuItem),
  blockType('corvana/row', () => Row, STILL),
  blockType('corvana/heading', () => Heading, STILL),
  blockType('corvana/sal-play', () => PlaygroundBlock),
  blockType('corvana/remote-bundle-block', () => RemoteBundleBlock),
  blockType('corvana/slot-block', () => CorvanaSlot),
  blockType('corvana/video', () => CorvanaVideo, STILL_UNLESS_FILLING),
  blockType('corvana/grid', () => Grid, STILL),
  blockType('corvana/grid-item', () => GridItem),
  blockType('corvana/banner', () => Banner, STILL),
  blockType('corvana/slider', () => Slider, STILL),
  blockType('corvana/repeat-item', () => CorvanaRepeatItem),
  blockType('corvana/imagescroller', () => ImageScroller, STILL),
  blockType('corvana/imagescroller-item', () => ScrollerImage),
  blockType('corvana/menu', () => Menu),
  blockType('corvana/schedule-block', () => Schedule, STILL),
  blockType('corvana/layout-block', () => LayoutBlock, STILL),
  blockType('remote-blocks/block', () => RemoteBlock),
  blockType('corvana/header-icon-handler', () => HeaderIconHandler),
  blockType('corvana/bottom-tabs-handler', () => BottomBarHandler),
  blockType('corvana/top-bar-handler', () => TopBarHandler),
  blockType('corvana/page-break', () => Mark),
];

/** The blocks that every page may use. Packages that load later can replace any of them by name. */
export function registerCoreBlocks(): void {
  // The same array is passed at each call, so a repeated call offers equal entries and not new
  // ones.
  registerBlockTypes(coreBlocks);
}
