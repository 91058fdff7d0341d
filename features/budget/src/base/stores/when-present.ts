import { filter, type OperatorFunction } from 'rxjs';

/** What isn't known yet is no value. */
export const whenPresent = <T>(): OperatorFunction<T, Exclude<T, undefined>> =>
  filter((value): value is Exclude<T, undefined> => value !== undefined);
