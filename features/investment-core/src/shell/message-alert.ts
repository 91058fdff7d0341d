import type { TranslateService } from '@ngx-translate/core';
import type { Overlays } from '@tx-q7700/kit';
import { concatMap, from, map, type MonoTypeOperatorFunction, type Observable, of } from 'rxjs';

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

/** For pages, which load each time that they come into view: says nothing that the customer has read about the same. */
export function alertOnNewMessage<T extends { message?: string | null }>(
  translate: TranslateService,
  overlays: Overlays,
  about: string,
): MonoTypeOperatorFunction<T> {
  return alertOnMessage(translate, overlays, ({ message }) => {
    const known = read.get(overlays) ?? new Set();
    read.set(overlays, known);
    const key = `${about}: ${message}`;
    if (!message || known.has(key)) return undefined;
    known.add(key);
    return message;
  });
}
