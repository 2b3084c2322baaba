/*
 * Maps the options of useProductOptions to chips and sends each pick back to it.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {ProductOptions} from '#/corvana-ui/product/product-options';
import {View} from '#/platform/views';
import {useProductOptions} from '../../product/options/use-product-options';

/** A row of chips for each choice that the page's product offers. */
export function ShopifyProductOptions(props: BlockViewProps) {
  const {variationOptions, selectedOptions, isOptionAvailable, setOption} = useProductOptions(props);
  // Selection goes by the choice's key, availability by its name; swapping them would ask for the
  // wrong thing. Values serve as chip keys and so must differ within a choice.
  return (
    <View>
      {variationOptions.map(({key, name, options}) => (
        <ProductOptions
          key={key}
          name={name}
          options={options.map(({value}) => ({key: value, value}))}
          selectedOption={selectedOptions?.[key]}
          isOptionAvailable={(value: string) => isOptionAvailable(name, value)}
          setOption={({value}: {value: string}) => setOption(key, value)}
        />
      ))}
    </View>
  );
}
