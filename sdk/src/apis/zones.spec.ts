import { NgZone } from '@angular/core';
import { concat, Observable, of, Subject, throwError } from 'rxjs';
import { beforeEach, expect, it } from 'vitest';
import { externalizeApi, internalizeApi } from './zones';

declare const Zone: { current: object };

let here: () => string;
let log: string[];

/** Passes an API from one application to another: externalized there, internalized here. */
let cross: <T extends object>(api: T) => T;

beforeEach(() => {
  const owner = new NgZone({});
  const caller = new NgZone({});
  const names = new Map([
    [owner.run(() => Zone.current), 'owner'],
    [caller.run(() => Zone.current), 'caller'],
  ]);
  here = () => names.get(Zone.current) ?? 'outside';
  log = [];
  cross = (api) => {
    const seen = internalizeApi(caller, externalizeApi(owner, api));
    return new Proxy(seen, {
      get: (target, name) => {
        const member: unknown = Reflect.get(target, name);
        return typeof member === 'function' ? (...args: unknown[]) => caller.run(() => member(...args)) : member;
      },
    });
  };
});

it("runs a call in the owner's zone, with the same object and arguments", () => {
  class Accounts {
    private readonly names = ['salary'];

    find(filter: object) {
      return [here(), this.names, filter];
    }
  }
  const filter = {};
  const [where, names, received] = cross(new Accounts()).find(filter);
  expect([where, names]).toEqual(['owner', ['salary']]);
  expect(received).toBe(filter);
});

it('returns the same promise, and throws the same errors', () => {
  const answer = Promise.resolve();
  const failure = new Error('no account');
  const api = cross({
    later: () => answer,
    fail: () => {
      throw failure;
    },
  });
  expect(api.later()).toBe(answer);
  expect(() => api.fail()).toThrow(failure);
});

it.each([
  ['values and the end', of(1, 2), ['1 caller', '2 caller', 'end caller']],
  [
    'an error',
    concat(
      of(1),
      throwError(() => 'lost'),
    ),
    ['1 caller', 'lost caller'],
  ],
])("emits %s in the caller's zone", (_, source, expected) => {
  let calls = 0;
  const subscribed: string[] = [];
  const api = cross({
    changes: () => {
      calls++;
      return new Observable<number>((subscriber) => {
        subscribed.push(here());
        return source.subscribe(subscriber);
      });
    },
  });
  const stream = api.changes();
  for (let times = 1; times <= 2; times++) {
    log = [];
    stream.subscribe({
      next: (value) => log.push(`${value} ${here()}`),
      error: (error) => log.push(`${error} ${here()}`),
      complete: () => log.push(`end ${here()}`),
    });
    expect(log).toEqual(expected);
  }
  expect(calls).toBe(1);
  expect(subscribed).toEqual(['owner', 'owner']);
});

it("unsubscribes in the owner's zone", () => {
  const api = cross({ poll: () => new Observable(() => () => log.push(here())) });
  api.poll().subscribe().unsubscribe();
  expect(log).toEqual(['owner']);
});

it('passes on observables and methods of an API, but no other properties', () => {
  const closed = new Subject<string>();
  const api = cross({ closed$: closed.asObservable(), count: 1 });
  api.closed$.subscribe((scope) => log.push(`${scope} ${here()}`));
  closed.next('inbox');
  expect(log).toEqual(['inbox caller']);
  expect(api.count).toBeUndefined();
});
