import { inject, Injectable } from '@angular/core';
import type { CanActivate } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, type Observable } from 'rxjs';
import { getHasPensionsInfoPermission } from '../contract';

/** There is nothing to show of a consent that is not given. */
@Injectable({ providedIn: 'root' })
export class PensionsInfoConsentGuard implements CanActivate {
  private readonly store = inject(Store);

  canActivate(): Observable<boolean> {
    return this.store.select(getHasPensionsInfoPermission).pipe(first());
  }
}
