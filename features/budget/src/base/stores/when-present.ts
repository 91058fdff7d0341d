import { filter, type OperatorFunction } from 'rxjs';

/** Skips `undefined`, which stands for a value that has not been loaded yet. */
export const whenPresent = <T>(): OperatorFunction<T, Exclude<T, undefined>> =>
  filter((value): value is Exclude<T, undefined> => value !== undefined);
