/** From an amount on screen to whole øre, and back: such numbers add up. */
export const øreOf = (text) => Number(text.replace('−', '-').replace(/[^\d-]/g, ''));
export const textOf = (øre) =>
  new Intl.NumberFormat('da', { minimumFractionDigits: 2 }).format(øre / 100).replace('-', '−');
