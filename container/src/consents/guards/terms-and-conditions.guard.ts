/*
 * Opens child routes if the store or the tab knows that the terms are accepted, and asks the bank
 * otherwise. Anything but a clear yes keeps the route closed.
 */
import { inject, Injectable } from '@angular/core';
import type { CanActivateChild } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, map, type Observable, of, switchMap, tap } from 'rxjs';
import { Go } from '../../core/contract';
import { PermissionGroup } from '../contract';
import { PermissionGuard } from './permission.guard';

/** Customers have to accept the terms before they can use the app. */
@Injectable({ providedIn: 'root' })
export class TermsAndConditionsGuard implements CanActivateChild {
  private readonly permissions = inject(PermissionGuard);
  private readonly store = inject(Store);

  canActivateChild(): Observable<boolean> {
    // The first value is also false while the terms are still being loaded, so `decide` has to
    // wait for the bank's answer.
    return this.permissions.getTermsAndConditionsValidity().pipe(
      first(),
      switchMap((isValid) => (isValid ? of(true) : this.decide())),
    );
  }

  private decide(): Observable<boolean> {
    return this.permissions.askForValidity(PermissionGroup.TERMS_AND_CONDITIONS).pipe(
      tap((isValid) => {
        // After a cancelled retry `isValid` is null: the route stays closed, but he isn't sent to
        // the terms.
        if (isValid === false) this.store.dispatch(Go.withUrl('/login/terms-and-conditions', { replaceUrl: true }));
      }),
      map((isValid) => isValid === true),
    );
  }
}
