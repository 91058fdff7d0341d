/** Returns the value of `--kit-<name>`, for drawings made by code. Empty if it isn't set. */
export function themeValue(document: Document, name: string): string {
  return getComputedStyle(document.documentElement).getPropertyValue(`--kit-${name}`).trim();
}
