/** The shades that the graphs use, from light to dark. They are keys of the tables below. */
export enum SuccessShade {
  S10 = 10,
  S30 = 30,
  S40 = 40,
  S50 = 50,
  S70 = 70,
  S90 = 90,
}

/** The colours of bank 42. */
export const ORVL_SUCCESS_COLORS: Readonly<Record<number, string>> = {
  10: '#C7E5D8',
  20: '#B6DECC',
  30: '#A5D6C1',
  40: '#94CEB5',
  50: '#83C6A9',
  60: '#71AB92',
  70: '#5F907B',
  80: '#4D7463',
  90: '#3B594C',
};

/** The colours of all other banks. */
export const DEFAULT_SUCCESS_COLORS: Readonly<Record<number, string>> = {
  10: '#a0f9c9',
  20: '#83f7b9',
  30: '#66f6a9',
  40: '#49f498',
  50: '#2cf288',
  60: '#26d175',
  70: '#20af63',
  80: '#1a8e50',
  90: '#146d3d',
};
