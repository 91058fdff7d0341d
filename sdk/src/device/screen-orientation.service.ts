import { DestroyRef, inject, Injectable, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { BehaviorSubject, fromEvent, type Observable } from 'rxjs';
import { SDK_DIFFERENCES } from '../majors/differences';
import { NATIVE_BRIDGE_TOKEN, SCREEN_TOKEN } from '../tokens';

/** What a web view has of it; not every one can lock. */
type LockableOrientation = ScreenOrientation & { lock?(type: string): Promise<void>; unlock?(): void };

/** Keeps phones upright; elsewhere it only reports how the screen is turned. */
@Injectable({ providedIn: 'root' })
export class ScreenOrientationService {
  readonly defaultOrientation: string = 'portrait-primary';
  readonly isOrientationLockSupported: boolean =
    inject(NATIVE_BRIDGE_TOKEN).isNativePlatform() && !inject(Platform).is('tablet');

  private readonly assumesLock = inject(SDK_DIFFERENCES).assumesOrientationLock;
  private readonly screen = inject(SCREEN_TOKEN).orientation as LockableOrientation | undefined;
  private readonly current = new BehaviorSubject<string>(
    (this.isOrientationLockSupported ? undefined : this.screen?.type) ?? this.defaultOrientation,
  );
  private readonly locked = new BehaviorSubject(true);
  readonly orientation$: Observable<string> = this.current;
  readonly orientationLocked$: Observable<boolean> = this.locked;

  static isOrientationLandscape(type: string): boolean {
    return type === 'landscape-primary' || type === 'landscape-secondary';
  }

  constructor() {
    const zone = inject(NgZone);
    const { screen } = this;
    if (screen)
      fromEvent(screen, 'change')
        .pipe(takeUntilDestroyed(inject(DestroyRef)))
        .subscribe(() => zone.run(() => this.current.next(screen.type)));
    this.lock();
  }

  get orientation(): string {
    return this.current.value;
  }

  get isOrientationLocked(): boolean {
    return this.locked.value;
  }

  /** Keeps the phone upright. */
  lock(): void {
    if (!this.isOrientationLockSupported) return;
    // A web view may refuse; the app then turns with the phone.
    this.screen?.lock?.(this.defaultOrientation).catch(() => undefined);
    if (this.screen?.lock || this.assumesLock) this.locked.next(true);
  }

  /** Lets the phone be turned. */
  unlock(): void {
    if (!this.isOrientationLockSupported) return;
    this.screen?.unlock?.();
    if (this.screen?.unlock || this.assumesLock) this.locked.next(false);
  }
}
