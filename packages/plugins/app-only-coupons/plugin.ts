/*
 * Translates coupon codes between what the shopper sees and what the store knows, and offers the
 * coupons as a data source. One filter appends the ending on the way to the store, the other cuts
 * it off for display. Both leave codes alone while the suffix is empty.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {dataSourceConfig, dataStore} from '#/corvana-core/registry/data-sources';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, DataSourceInstance, PluginDefinition} from '#/corvana-core/types';

type Code = string | null | undefined;

const endsWith = (code: string, end: string) => code.toLowerCase().endsWith(end.toLowerCase());

/**
 * With prefix APP and suffix VIP, app10 becomes app10_VIP; a second pass finds the ending and adds
 * nothing.
 */
function storeCode(code: Code, prefix: string, suffix: string): Code {
  if (!code || !prefix || !suffix) return code;
  return code.toLowerCase().startsWith(prefix.toLowerCase()) && !endsWith(code, suffix) ? `${code}_${suffix}` : code;
}

/**
 * Cuts the suffix and its underscore, four characters for VIP, so app10_VIP shows as app10.
 */
const shownCode = (code: Code, suffix: string): Code =>
  code && suffix && endsWith(code, `_${suffix}`) ? code.slice(0, -suffix.length - 1) : code;

class CouponsList implements DataSourceInstance {
  readonly isAsync = true;

  constructor(readonly config: AnyRecord) {}

  /** As the settings are now. */
  async getCouponList(): Promise<unknown[]> {
    // Read at each call and not from config, which holds the settings given at activation.
    return asList(getExtensionConfig('app-only-coupons', 'coupons'));
  }
}

/** Codes that work in the app alone: the store knows them with an ending that no shopper sees or types. */
export const appOnlyCouponsPlugin: PluginDefinition = {
  id: 'app-only-coupons',
  name: 'App Only Coupon',
  activate({settings = {}}) {
    const prefix = String(settings.couponPrefix ?? '');
    const suffix = String(settings.couponSufix ?? '');
    dataStore.registerDataSourceClass('CouponsList', CouponsList);
    dataSourceConfig.registerDataSource('appCouponsList', {source: 'CouponsList', config: settings});
    addFilter('corvana-app-only-coupon', 'coupon', (code: Code) => storeCode(code, prefix, suffix));
    addFilter('corvana-coupon-title-display', 'order-ease', (code: Code) => shownCode(code, suffix));
  },
};
