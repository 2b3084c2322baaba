/**
 * Holds the fixed hex colours for status texts and order card heads.
 */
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
