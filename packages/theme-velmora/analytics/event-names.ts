/** The events of the buy-again strip and the recommendation widgets. */
export const eventNames = {viewItemList: 'view_item_list', reorderItemList: 'reorder_item_list'} as const;
