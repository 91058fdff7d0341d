import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { SCREEN_TOKEN } from '../tokens';

/** Keeps phones upright; elsewhere it only reports how the screen is turned. */
@Injectable({ providedIn: 'root' })
export class ScreenOrientationService {
  readonly defaultOrientation: string = 'portrait-primary';
  readonly isOrientationLockSupported: boolean = false;
  private readonly current = new BehaviorSubject<string>(
    (inject(SCREEN_TOKEN).orientation as ScreenOrientation | undefined)?.type ?? this.defaultOrientation,
  );
  private readonly locked = new BehaviorSubject(true);
  readonly orientation$: Observable<string> = this.current;
  readonly orientationLocked$: Observable<boolean> = this.locked;

  static isOrientationLandscape(type: string): boolean {
    return type === 'landscape-primary' || type === 'landscape-secondary';
  }

  get orientation(): string {
    return this.current.value;
  }

  get isOrientationLocked(): boolean {
    return this.locked.value;
  }

  /** Keeps the phone upright. */
  lock(): void {
    this.locked.next(true);
  }

  /** Lets the phone be turned. */
  unlock(): void {
    this.locked.next(false);
  }
}
