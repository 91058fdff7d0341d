/**
 * `øreOf` converts a displayed amount to whole øre, which can be added up without rounding errors. `textOf` converts it
 * back.
 */
export const øreOf = (text) => Number(text.replace('−', '-').replace(/[^\d-]/g, ''));
export const textOf = (øre) =>
  new Intl.NumberFormat('da', { minimumFractionDigits: 2 }).format(øre / 100).replace('-', '−');
