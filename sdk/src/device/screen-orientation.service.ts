import { DestroyRef, inject, Injectable, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { BehaviorSubject, fromEvent, type Observable } from 'rxjs';
import { TelemetryService } from '../telemetry/telemetry.service';
import { NATIVE_BRIDGE_TOKEN, SCREEN_ORIENTATION_PLUGIN, SCREEN_TOKEN } from '../tokens';

/** Keeps phones upright. In a browser it only reports the orientation. */
@Injectable({ providedIn: 'root' })
export class ScreenOrientationService {
  readonly defaultOrientation = 'portrait-primary';
  readonly isOrientationLockSupported: boolean =
    inject(NATIVE_BRIDGE_TOKEN).isNativePlatform() && !inject(Platform).is('tablet');

  /** The phone's own lock, because a web view has none. */
  private readonly plugin = this.isOrientationLockSupported ? inject(SCREEN_ORIENTATION_PLUGIN) : undefined;
  private readonly screen = inject(SCREEN_TOKEN).orientation as ScreenOrientation | undefined;
  private readonly telemetry = inject(TelemetryService);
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
    if (!this.plugin) return;
    this.locked.next(true);
    this.report('lock', this.plugin.lock({ orientation: this.defaultOrientation }));
  }

  /** Lets the phone be turned. */
  unlock(): void {
    if (!this.plugin) return;
    this.locked.next(false);
    this.report('unlock', this.plugin.unlock());
  }

  private report(name: 'lock' | 'unlock', done: Promise<void>): void {
    done.catch((error: unknown) => this.telemetry.trackError(error, { tag: `cxn_failed_to_${name}_screen` }));
  }
}
