import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, distinctUntilChanged, filter, type Observable, skip } from 'rxjs';
import { OrientationLockService } from './orientation-lock.service';

/** Says whether the pages of this application are visible. */
@Injectable({ providedIn: 'root' })
export class AppCoreService {
  private readonly visibility = new BehaviorSubject(false);
  readonly isVisible$: Observable<boolean> = this.visibility;

  constructor() {
    const orientation = inject(OrientationLockService);
    // Some pages of this application can be rotated. When the customer leaves it, lock the phone to portrait again.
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
