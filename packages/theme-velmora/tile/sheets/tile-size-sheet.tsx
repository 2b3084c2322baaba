import {SizeSheet} from './size-sheet';
import {addingButton, OptionChips, type TileSheetProps, WithVariant} from './tile-choice';

/** A tile asks for the size before it adds a product that has a size chart. */
export function ProductVariantsModalProduct(props: TileSheetProps) {
  const {attributes, blockData, onAction, openSizeChartModal, setOpenSizeChartModal} = props;
  return (
    <WithVariant variant={attributes.selectedVariant}>
      <SizeSheet
        visible={openSizeChartModal}
        onClose={() => setOpenSizeChartModal(false)}
        tags={attributes.product?.node.tags}
        onAction={onAction}
        options={<OptionChips {...attributes} />}
        button={addingButton(props)}
        chartOf={{attributes, blockData}}
      />
    </WithVariant>
  );
}
