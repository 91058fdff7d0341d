import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, Router, type UrlTree } from '@angular/router';
import { type Observable, of } from 'rxjs';
import { RoutingFallbackService } from '../core';

/** Redirects to the page of the customer's pensions. If he comes from "My finances", "back" leads there again. */
@Injectable({ providedIn: 'root' })
export class PensionRedirectGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly fallbackBase = inject(RoutingFallbackService).fallbackBase;

  canActivate({ data }: ActivatedRouteSnapshot): Observable<UrlTree> {
    const basePath = (data['basePath'] as string | undefined) ?? this.fallbackBase;
    const isFromMyFinances = data['defaultBackHref'] === '/tmq/my-finances';
    return of(this.router.parseUrl(`${basePath}/pension-savings${isFromMyFinances ? '/my-finances' : ''}`));
  }
}
