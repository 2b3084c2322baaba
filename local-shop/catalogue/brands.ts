/** The shop's made-up brands; each pack, toy and banner is drawn in its brand's three colours. */
export interface Brand {
  strong: string;
  dark: string;
  light: string;
}

export const brands = {
  Brisko: {strong: '#ec6c00', dark: '#b45200', light: '#ffc48a'},
  Tandoo: {strong: '#d6402b', dark: '#962616', light: '#ffbfae'},
  Oakpup: {strong: '#3f8f4f', dark: '#256038', light: '#bfe3b9'},
  Nuvvet: {strong: '#1683a8', dark: '#0d5873', light: '#a9dcec'},
  Jollo: {strong: '#f2a81e', dark: '#9c6408', light: '#ffe2a0'},
  Miolo: {strong: '#8a4fbf', dark: '#5c2f87', light: '#dcc2f2'},
  Kosimo: {strong: '#3d62c4', dark: '#27418a', light: '#bdcdf5'},
  Furnly: {strong: '#e0558c', dark: '#a12f5f', light: '#fbc4d9'},
} satisfies Record<string, Brand>;

export type BrandName = keyof typeof brands;
