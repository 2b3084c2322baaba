/*
 * Adds one row that opens 'FormList', without pages of its own.
 */
import {openPage, type Samples} from './sample';

export const pluginSamples: Samples = {
  title: 'Plugins',
  rows: [{title: 'A field and its echo', action: openPage('FormList')}],
};
