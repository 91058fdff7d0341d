/** The CSS variables of the theme's colours. */
export enum ThemeColor {
  /**
   * From here down to the medium shade the members come in groups of four: a colour, then its
   * contrast, tint and shade. Each value is the full name of the CSS variable, so a member can be
   * passed to `getPropertyValue` unchanged.
   */
  PRIMARY = '--kit-primary',
  PRIMARY_CONTRAST = '--kit-primary-contrast',
  PRIMARY_TINT = '--kit-primary-tint',
  PRIMARY_SHADE = '--kit-primary-shade',
  SECONDARY = '--kit-secondary',
  SECONDARY_CONTRAST = '--kit-secondary-contrast',
  SECONDARY_TINT = '--kit-secondary-tint',
  SECONDARY_SHADE = '--kit-secondary-shade',
  TERTIARY = '--kit-tertiary',
  TERTIARY_CONTRAST = '--kit-tertiary-contrast',
  TERTIARY_TINT = '--kit-tertiary-tint',
  TERTIARY_SHADE = '--kit-tertiary-shade',
  SUCCESS = '--kit-success',
  SUCCESS_CONTRAST = '--kit-success-contrast',
  SUCCESS_TINT = '--kit-success-tint',
  SUCCESS_SHADE = '--kit-success-shade',
  WARNING = '--kit-warning',
  WARNING_CONTRAST = '--kit-warning-contrast',
  WARNING_TINT = '--kit-warning-tint',
  WARNING_SHADE = '--kit-warning-shade',
  DANGER = '--kit-danger',
  DANGER_CONTRAST = '--kit-danger-contrast',
  DANGER_TINT = '--kit-danger-tint',
  DANGER_SHADE = '--kit-danger-shade',
  BACKGROUND_COLOR = '--kit-background-color',
  BACKGROUND_COLOR_CONTRAST = '--kit-background-color-contrast',
  BACKGROUND_COLOR_TINT = '--kit-background-color-tint',
  BACKGROUND_COLOR_SHADE = '--kit-background-color-shade',
  MEDIUM = '--kit-medium',
  MEDIUM_CONTRAST = '--kit-medium-contrast',
  MEDIUM_TINT = '--kit-medium-tint',
  MEDIUM_SHADE = '--kit-medium-shade',
  TEXT_WHITE = '--kit-text-color-white',
  TEXT_SEMI_DARK = '--kit-text-color-semi-dark',
  TEXT_BLACK = '--kit-text-color-black',
  TEXT_DANGER = '--kit-text-color-danger',
  /**
   * This colour and its shade are also keys of `fixedColors`, so `getThemeColor` returns `#E95458`
   * here without reading the variable.
   */
  CHART_EXPERIMENT_RED = '--kit-experiment-red',
  CHART_EXPERIMENT_RED_SHADE = '--kit-experiment-red-shade',
}

/** Colours that are the same in every theme. */
const fixedColors: Readonly<Record<string, string | undefined>> = {
  [ThemeColor.CHART_EXPERIMENT_RED]: '#E95458',
  [ThemeColor.CHART_EXPERIMENT_RED_SHADE]: '#F08988',
};

/**
 * Returns the value of a colour, because charts can't use CSS variables. Empty if the theme doesn't have the colour.
 */
export function getThemeColor(document: Document, color: ThemeColor): string {
  if (typeof color !== 'string') return '';
  // The fixed table wins, and the computed style is read only if it has no entry. Only variables
  // that apply to the root element are found, not those set further down the page. An unset
  // variable gives an empty string, and `trim` removes spaces that can surround a variable's
  // value. The result is a snapshot, so call this again after the theme changes.
  return fixedColors[color] ?? getComputedStyle(document.documentElement).getPropertyValue(color).trim();
}
