/*
 * Holds the strip's settings: the plugin passes both functions on, and the scroller reads through
 * one.
 */
import type {CartProductStripSettings} from '#/plugins/cart-strip/extension';
import {settingsHolder} from '#/plugins/settings-holder';

export const {setSettings, getSettings} = settingsHolder<CartProductStripSettings>();
