import type { TranslateService } from '@ngx-translate/core';
import type { Overlays } from '@tx-q7700/kit';
import { concatMap, from, map, type MonoTypeOperatorFunction, type Observable, of, type OperatorFunction } from 'rxjs';

/** Shows a message of the bank. Emits when the customer has closed it. */
export function showMessageAlert(
  translate: TranslateService,
  overlays: Overlays,
  message: string,
): Observable<boolean> {
  const okBtn = translate.instant('investment.message-alert.ok') as string;
  return from(overlays.showAlert({ message, okBtn }));
}

/** If the answer contains a message, delays the answer until the customer has closed the message. */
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
 * For pages, which load their data each time they become visible. Shows the same message about the same thing only
 * once. If there is a message but no data, shows it every time, and fails afterwards.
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
