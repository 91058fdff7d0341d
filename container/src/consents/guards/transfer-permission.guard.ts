/*
 * Answers whether the customer may transfer money, for routes and for callers that bring their own
 * redirect address. A consent known to the store counts at once and is refreshed in the
 * background. Otherwise `PermissionGuard` asks the bank, and a no leads to the consent page with
 * `redirectUrl` in its query.
 */
import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate, RouterStateSnapshot } from '@angular/router';
import { Store } from '@ngrx/store';
import { PressService } from '@tx-q7700/corvelle-sdk';
import { map, type Observable, of, withLatestFrom } from 'rxjs';
import { RoutingFallbackService } from '../../core';
import { Go, selectRouteDataKey } from '../../core/contract';
import {
  GetTransferPermission,
  isTransferPermissionValid,
  PermissionGroup,
  type TransferPermissionCheck,
} from '../contract';
import { PermissionGuard } from './permission.guard';

/** Sends customers who may not transfer money yet to the page of that consent. */
@Injectable({ providedIn: 'root' })
export class TransferPermissionGuard implements CanActivate, TransferPermissionCheck {
  private readonly fallbackBase = inject(RoutingFallbackService).fallbackBase;
  private readonly permissions = inject(PermissionGuard);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);
  private readonly isValid = this.store.selectSignal(isTransferPermissionValid);

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<boolean> {
    return this.createRedirectingTransferPermissionCheck(url);
  }

  createRedirectingTransferPermissionCheck(redirectUrl: string): Observable<boolean> {
    // This is read on the call, not on subscription, so a new check needs a new call.
    if (this.isValid()) {
      // The customer may have withdrawn the consent on another device: the answer counts for the next check.
      this.store.dispatch(GetTransferPermission());
      return of(true);
    }
    // Created before the request and called when the answer is there. It decides only about the
    // redirect, not about the result.
    const isHere = this.presses.stay();
    return this.permissions.askForValidity(PermissionGroup.TRANSFER).pipe(
      withLatestFrom(this.store.select(selectRouteDataKey<string>('basePath'))),
      map(([isValid, basePath = this.fallbackBase]) => {
        // A cancelled retry gives null, which neither redirects nor opens the route.
        if (isValid === false && isHere())
          this.store.dispatch(
            Go.withUrl(`${basePath}/settings/profile/permissions/transfer`, { queryParams: { redirectUrl } }),
          );
        return isValid === true;
      }),
    );
  }
}
