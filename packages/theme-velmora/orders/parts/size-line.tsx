import {Text} from '#/platform/views';
import {look} from './look';

/** The store's word for the one variant of a product without options. */
const NO_SIZE = 'Default Title';

export const SizeLine = ({label = 'Size - ', size}: {label?: string; size: string | undefined}) =>
  size && size !== NO_SIZE ? <Text style={look.small}>{`${label}${size}`}</Text> : null;
