import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, distinctUntilChanged, filter, type Observable, skip } from 'rxjs';
import { OrientationLockService } from './orientation-lock.service';

/** Knows whether the customer has the application's pages before him. */
@Injectable({ providedIn: 'root' })
export class AppCoreService {
  private readonly visibility = new BehaviorSubject(false);
  readonly isVisible$: Observable<boolean> = this.visibility;

  constructor() {
    const orientation = inject(OrientationLockService);
    // Some pages may be turned; the rest of the app may not.
    this.visibility
      .pipe(
        skip(1),
        distinctUntilChanged(),
        filter((isVisible) => !isVisible),
        takeUntilDestroyed(),
      )
      .subscribe(() => orientation.lockMobileToPortrait());
  }

  setIsVisible(value: boolean | null | undefined): void {
    if (value !== null && value !== undefined) this.visibility.next(value);
  }
}
