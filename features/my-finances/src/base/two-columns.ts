/** A media query: beside the menu there is room for two columns of cards. A style sheet writes 1024px. */
export const TWO_COLUMNS = '(min-width: 1024px)';
