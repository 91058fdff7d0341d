/** Media query for windows that have room for two columns of cards beside the menu. Style sheets repeat the 1024px. */
export const TWO_COLUMNS = '(min-width: 1024px)';
