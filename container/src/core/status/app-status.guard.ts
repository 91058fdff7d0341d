import { inject, Injectable } from '@angular/core';
import { type CanActivate, type GuardResult, Router } from '@angular/router';
import { BehaviorSubject, catchError, defer, finalize, map, type Observable, of } from 'rxjs';
import { AppStatusService } from './app-status.service';
import { BankOpenStatus } from './contract';

/** Blocks the login while the bank is closed. */
@Injectable({ providedIn: 'root' })
export class AppStatusGuard implements CanActivate {
  private readonly appStatus = inject(AppStatusService);
  private readonly router = inject(Router);
  private readonly isLoading = new BehaviorSubject(false);

  readonly isLoading$ = this.isLoading.asObservable();

  canActivate(): Observable<GuardResult> {
    return defer(() => {
      this.isLoading.next(true);
      return this.appStatus.checkAppStatus();
    }).pipe(
      map(({ open }) => open.status === BankOpenStatus.OPEN),
      // Opens a page where the customer can try again, because no page is shown yet.
      catchError(() => of(this.router.parseUrl('/login/disconnected'))),
      finalize(() => this.isLoading.next(false)),
    );
  }
}
