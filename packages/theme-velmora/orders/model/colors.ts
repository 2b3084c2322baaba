import {DELAY_STATUS, type OrderStatus} from './status';

export const OrderStatusColors = {
  Green: '#00782B',
  Blue: '#005B9E',
  Gray: '#4B5563',
  Red: '#D71212',
  Orange_100: '#FFF8F3',
  Orange_200: '#FFEEE6',
  Green_100: '#EBFFEB',
  Red_100: '#FFEBEB',
  Gray_600: '#4B5563',
};

const {Green, Blue, Gray, Red, Orange_100, Green_100, Red_100} = OrderStatusColors;

/** By the status as the backend spells it. */
export const STATUS_TO_COLOR: Record<string, string> = {
  'Order placed': Green,
  Delivered: Green,
  'Order shipped': Blue,
  'Out for delivery': Blue,
  Refunded: Gray,
  'Return Requested': Gray,
  'Delivery failed': Red,
  Cancelled: Red,
  'Active Order': Orange_100,
  'Past Order': Green_100,
};

export const STATUS_TO_HEADER_COLOR: Record<OrderStatus, string> = {
  Cancelled: Red_100,
  Delivered: Green_100,
  Refunded: Red_100,
  Others: Orange_100,
};

/** An early delivery has a badge of its own. */
export const STATUS_TO_GRADIENT: Record<string, string[]> = {
  [DELAY_STATUS.ON_TIME]: ['#61DE8B', '#28AA53'],
  [DELAY_STATUS.DELAYED]: ['#FF989C', '#E73F46'],
  [DELAY_STATUS.RUNNING_DELAYED]: ['#FFD34C', '#FF4500'],
};
