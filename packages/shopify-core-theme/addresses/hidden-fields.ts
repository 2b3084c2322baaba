/** A shop that brings its own rules for addresses can take fields off the form. */
import {getExtensionAsBoolean, getExtensionConfig} from '#/corvana-core/plugins/settings';

const SETTINGS = 'address-customization';

export function isHidden(field: string): boolean {
  if (field === 'province' && getExtensionConfig(SETTINGS, 'disableProvince')) return true;
  const own = getExtensionConfig<{ui_disabled?: unknown}>(SETTINGS, field);
  return getExtensionAsBoolean(SETTINGS, 'use_custom_schema') && Boolean(own?.ui_disabled);
}
