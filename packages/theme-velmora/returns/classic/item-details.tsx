/*
 * Shows the item being returned as a picture beside its name, size and quantity; it holds no state
 * and draws just what the caller passes in.
 */
import {Text, View} from '#/platform/views';
import {look} from '../../orders/parts/look';
import {form} from '../parts/look';
import {ItemFacts, Picture} from '../parts/product';

interface ReturnedItem {
  imageUrl?: string;
  name?: string;
  size?: string;
  quantity?: number;
}

export const ReturnedItemDetails = ({imageUrl, name, size, quantity}: ReturnedItem) => (
  <View style={form.beside}>
    <Picture url={imageUrl} size={80} inset={6} />
    <ItemFacts title={name} size={size}>
      <Text style={look.small}>Qty - {quantity}</Text>
    </ItemFacts>
  </View>
);
