/** Replaces the curly quotes and long dashes of phone keyboards by plain ones, as the bank's systems need them. */
export function straightQuotes(text: string): string {
  return text
    .replace(/[\u2018\u2019\u201B\u2032\u2035]/g, "'")
    .replace(/[\u201C\u201D\u201F\u2033\u2036]/g, '"')
    .replace(/[\u2013\u2014]/g, '-');
}
