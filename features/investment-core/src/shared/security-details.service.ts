/*
 * Holds the public id of the selected custody account. New subscribers get the latest one at once,
 * or undefined before the first selection.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { SecurityDetailsService as SecurityDetailsServiceContract } from '../contract';

@Injectable({ providedIn: 'root' })
export class SecurityDetailsService implements SecurityDetailsServiceContract {
  readonly selectedCustodyAccount$ = new BehaviorSubject<string | undefined>(undefined);

  setSelectedCustodyAccount(publicId: string): void {
    this.selectedCustodyAccount$.next(publicId);
  }
}
