/** The application's own icons: the name for `customName` of `kit-icon`, and the file in `assets/icons/svg`. */
export const icons: Readonly<Record<string, string>> = {
  esg: 'esg.svg',
  company: 'company.svg',
  esgNegativeChart: 'esg-negative-chart.svg',
  esgPositiveChart: 'esg-positive-chart.svg',
  lessBad: 'less-bad.svg',
  moreGood: 'more-good.svg',
  'star-empty': 'star-empty.svg',
  'star-filled': 'star-filled.svg',
};
