/*
 * Turns guards into functions that the router can run: found by name, given as a class, or chained
 * in a fixed order. Names and classes are resolved during the navigation, not when the routes are
 * defined, so an unknown name throws only then.
 */
import { EnvironmentInjector, inject, runInInjectionContext, type Type } from '@angular/core';
import type { CanActivate, CanActivateChild, CanActivateFn, GuardResult, MaybeAsync } from '@angular/router';
import { concatMap, first, from, isObservable, type Observable, of } from 'rxjs';
import type { Guard, GuardName } from '../core/contract';
import { BackgroundService } from './background.service';
import { FEATURES } from './features';

/** Returns the guard with that name, whichever folder provides it. */
export function guard(name: GuardName): CanActivateFn {
  return (route, state) => {
    // Features come before the background service, whose guards are there only once `startLogin`
    // or `start` has run their folders.
    const found = [...inject(FEATURES), inject(BackgroundService)].find(({ guards }) => guards?.[name])?.guards?.[name];
    if (!found) throw new Error(`No folder brings the guard ${name}`);
    return call(found, route, state);
  };
}

/** The router runs all guards of a route at the same time. These run one after the other, until one refuses. */
export function inOrder(...guards: readonly CanActivateFn[]): CanActivateFn {
  return (route, state) => {
    // After an asynchronous guard the injection context is gone, so each guard gets it again from
    // this injector.
    const injector = inject(EnvironmentInjector);
    // With results `true, false` a third guard never starts and the result is `false`; a redirect
    // stops the chain too. If all return `true`, so does the chain.
    return from(guards).pipe(
      concatMap((next) => asObservable(runInInjectionContext(injector, () => next(route, state))).pipe(first())),
      first((result) => result !== true, true),
    );
  };
}

export const classGuard =
  (type: Type<CanActivate>): CanActivateFn =>
  (route, state) =>
    inject(type).canActivate(route, state);

function call(found: Guard, ...navigation: Parameters<CanActivateFn>): MaybeAsync<GuardResult> {
  // Arrow functions have no prototype, hence the empty object.
  const hooks = (found.prototype ?? {}) as Partial<CanActivate & CanActivateChild>;
  if (hooks.canActivate) return inject(found as Type<CanActivate>).canActivate(...navigation);
  if (hooks.canActivateChild) return inject(found as Type<CanActivateChild>).canActivateChild(...navigation);
  return (found as CanActivateFn)(...navigation);
}

function asObservable<T>(value: MaybeAsync<T>): Observable<T> {
  if (isObservable(value)) return value;
  return value instanceof Promise ? from(value) : of(value);
}
