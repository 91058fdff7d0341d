/** Finds requests: a pattern is a method, a space and the end of the path; "…" stands for anything. */
export const toRegExp = (pattern: string) =>
  new RegExp(`${pattern.replace(/[.*+?^${}()|[\]\\]/g, '\\$&').replaceAll('…', '.*')}$`);
