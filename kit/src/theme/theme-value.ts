/** The value of `--kit-<name>`, for what is drawn by code; empty when it is not set. */
export function themeValue(document: Document, name: string): string {
  return getComputedStyle(document.documentElement).getPropertyValue(`--kit-${name}`).trim();
}
