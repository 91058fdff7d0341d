/*
 * Joins each line's values with a space: ['7065', '5100077'] becomes '7065 5100077'.
 */
import type { DetailLine, DetailRow } from './contract';

export const toDetailRows = (lines: readonly DetailLine[]): DetailRow[] =>
  lines.map(({ key, values }) => ({ key, value: values.join(' ') }));
