import {createStore, type Store} from '#/platform/state';

interface Warehouses {
  /** SKU → when the cart's line arrives, and from where. The backend's gifts and savings depend on it. */
  eddWarehouseMap: Map<string, {edd?: string; wareHouse?: string}>;
  /** The first value for a SKU stays. */
  setEddWarehouseData(sku: string, edd?: string, wareHouse?: string): void;
  /** Without a SKU, all of them. */
  clearEddWarehouseData(sku?: string): void;
}

export const useEddWarehouseStore: Store<Warehouses> = createStore<Warehouses>({
  eddWarehouseMap: new Map(),
  setEddWarehouseData: (sku, edd, wareHouse) =>
    useEddWarehouseStore.edit(({eddWarehouseMap}) => {
      if (!eddWarehouseMap.has(sku)) eddWarehouseMap.set(sku, {edd, wareHouse});
    }),
  clearEddWarehouseData: (sku) =>
    useEddWarehouseStore.edit(({eddWarehouseMap}) => (sku ? eddWarehouseMap.delete(sku) : eddWarehouseMap.clear())),
});
