import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate, RouterStateSnapshot } from '@angular/router';
import { Store } from '@ngrx/store';
import { PressService } from '@tx-q7700/corvelle-sdk';
import { map, type Observable, withLatestFrom } from 'rxjs';
import { RoutingFallbackService } from '../../core';
import { Go, selectRouteDataKey } from '../../core/contract';
import { PermissionGroup, type TransferPermissionCheck } from '../contract';
import { PermissionGuard } from './permission.guard';

/** Sends customers who may not transfer money yet to the page of that consent. */
@Injectable({ providedIn: 'root' })
export class TransferPermissionGuard implements CanActivate, TransferPermissionCheck {
  private readonly fallbackBase = inject(RoutingFallbackService).fallbackBase;
  private readonly permissions = inject(PermissionGuard);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<boolean> {
    return this.createRedirectingTransferPermissionCheck(url);
  }

  createRedirectingTransferPermissionCheck(redirectUrl: string): Observable<boolean> {
    const isHere = this.presses.stay();
    return this.permissions.askForValidity(PermissionGroup.TRANSFER).pipe(
      withLatestFrom(this.store.select(selectRouteDataKey<string>('basePath'))),
      map(([isValid, basePath = this.fallbackBase]) => {
        if (isValid === false && isHere())
          this.store.dispatch(
            Go.withUrl(`${basePath}/settings/profile/permissions/transfer`, { queryParams: { redirectUrl } }),
          );
        return isValid === true;
      }),
    );
  }
}
