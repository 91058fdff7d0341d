import type { NgZone } from '@angular/core';
import { Observable, type Subscribable } from 'rxjs';

type Run = <T>(work: () => T) => T;

/** Wraps an API of this application for others: calls run inside its zone, and streams emit outside it. */
export function externalizeApi<T extends object>(zone: NgZone, api: T): T {
  return wrapApi(api, inside(zone), outside(zone));
}

/** Wraps an API of another application for this one: calls run outside this zone, and streams emit inside it. */
export function internalizeApi<T extends object>(zone: NgZone, api: T): T {
  return wrapApi(api, outside(zone), inside(zone));
}

/** Like `externalizeApi`, but for a single function. */
export function externalizeFunction<A extends unknown[], R>(zone: NgZone, api: object, method: (...args: A) => R) {
  return wrapFunction(api, method, inside(zone), outside(zone));
}

/** Like `internalizeApi`, but for a single function. */
export function internalizeFunction<A extends unknown[], R>(zone: NgZone, api: object, method: (...args: A) => R) {
  return wrapFunction(api, method, outside(zone), inside(zone));
}

const inside =
  (zone: NgZone): Run =>
  (work) =>
    zone.run(work);
const outside =
  (zone: NgZone): Run =>
  (work) =>
    zone.runOutsideAngular(work);

/** Wraps the methods of the object and of its class, and its streams. */
function wrapApi<T extends object>(api: T, call: Run, deliver: Run): T {
  const wrapped: Record<string, unknown> = {};
  for (let level: object | null = api; level && level !== Object.prototype; level = Object.getPrototypeOf(level)) {
    for (const name of Object.getOwnPropertyNames(level)) {
      if (name === 'constructor' || name in wrapped) continue;
      const member = (api as Record<string, unknown>)[name];
      if (typeof member === 'function') wrapped[name] = wrapFunction(api, member as () => unknown, call, deliver);
      else if (isStream(member)) wrapped[name] = wrapStream(member, call, deliver);
    }
  }
  return wrapped as T;
}

function wrapFunction<A extends unknown[], R>(api: object, method: (...args: A) => R, call: Run, deliver: Run) {
  return (...args: A): R => {
    const result = call(() => method.apply(api, args));
    return isStream(result) ? (wrapStream(result, call, deliver) as R) : result;
  };
}

function wrapStream<T>(source: Subscribable<T>, call: Run, deliver: Run): Observable<T> {
  return new Observable((subscriber) => {
    const subscription = call(() =>
      source.subscribe({
        next: (value) => deliver(() => subscriber.next(value)),
        error: (error) => deliver(() => subscriber.error(error)),
        complete: () => deliver(() => subscriber.complete()),
      }),
    );
    return () => call(() => subscription.unsubscribe());
  });
}

/** An application may have its own copy of RxJS, so `instanceof` doesn't work. */
function isStream(value: unknown): value is Subscribable<unknown> {
  return typeof (value as Subscribable<unknown> | null | undefined)?.subscribe === 'function';
}
