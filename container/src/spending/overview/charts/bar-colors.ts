import { themeValue } from '@tx-q7700/kit';

/** The second colour of a bar chart: the theme's grey at 70 % opacity, because it is almost as dark as the first one. */
export const secondBarColor = (document: Document): string => `${themeValue(document, 'medium')}b3`;
