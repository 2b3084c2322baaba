import type {ComponentType} from 'react';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {CorvanaRemoteImageBlock, CorvanaRemoteTouchableImage} from '../primitives/remote-image';
import {Banner} from './banner/banner';
import {BottomBarHandler, HeaderIconHandler, TopBarHandler} from './bars/bar-handlers';
import {ErrorLayout} from './errors/error-layout';
import {Grid} from './grid/grid';
import {GridItem} from './grid/grid-item';
import {Row} from './row/row';
import {Slider} from './slider/slider';
import {Heading} from './text/heading';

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
  block('corvana/error-block', () => ErrorLayout),
  block('corvana/row', () => Row),
  block('corvana/heading', () => Heading),
  block('corvana/grid', () => Grid),
  block('corvana/grid-item', () => GridItem),
  block('corvana/banner', () => Banner),
  block('corvana/slider', () => Slider),
  block('corvana/header-icon-handler', () => HeaderIconHandler),
  block('corvana/bottom-tabs-handler', () => BottomBarHandler),
  block('corvana/top-bar-handler', () => TopBarHandler),
  block('corvana/page-break', () => Mark),
];

/** The blocks that every page may use. Packages that load later can replace any of them by name. */
export function registerCoreBlocks(): void {
  registerBlockTypes(coreBlocks);
}
