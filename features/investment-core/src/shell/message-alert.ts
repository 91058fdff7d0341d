import type { TranslateService } from '@ngx-translate/core';
import type { Overlays } from '@tx-q7700/kit';
import { concatMap, from, map, type MonoTypeOperatorFunction, type Observable, of, type OperatorFunction } from 'rxjs';

/** Shows what the bank has to say; ends with a value when the customer has closed it. */
export function showMessageAlert(
  translate: TranslateService,
  overlays: Overlays,
  message: string,
): Observable<boolean> {
  const okBtn = translate.instant('investment.message-alert.ok') as string;
  return from(overlays.showAlert({ message, okBtn }));
}

/** An answer that brings a message for the customer waits until he has read it. */
export function alertOnMessage<T>(
  translate: TranslateService,
  overlays: Overlays,
  messageOf: (answer: T) => string | null | undefined,
): MonoTypeOperatorFunction<T> {
  return concatMap((answer) => {
    const message = messageOf(answer);
    return message ? showMessageAlert(translate, overlays, message).pipe(map(() => answer)) : of(answer);
  });
}

const read = new WeakMap<Overlays, Set<string>>();

/**
 * For pages, which load each time that they come into view: says nothing that the customer has read about the same. A
 * message that comes in place of the data is said each time, and then there is nothing to show.
 */
export function dataAfterMessage<T>(
  translate: TranslateService,
  overlays: Overlays,
  about: string,
): OperatorFunction<{ data?: T | null; message?: string | null }, T> {
  const messageOf = ({ data, message }: { data?: T | null; message?: string | null }) => {
    const known = read.get(overlays) ?? new Set();
    read.set(overlays, known);
    const key = `${about}: ${message}`;
    if (data && known.has(key)) return undefined;
    known.add(key);
    return message;
  };
  return (answer) =>
    answer.pipe(
      alertOnMessage(translate, overlays, messageOf),
      map(({ data }) => {
        if (!data) throw new Error('The answer has no data');
        return data;
      }),
    );
}
