import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { deviceStorage, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { filter, fromEvent, map, Observable } from 'rxjs';
import { OpenWindows } from '../shared/plugins';
import { ENVIRONMENT } from './contract';

/** A screen reader may only move the focus or the page. */
const ACTIVITY = ['pointerdown', 'pointermove', 'touchmove', 'keydown', 'wheel', 'focusin', 'scroll'];

/** Stored for all tabs: when the customer was last active in one of them. */
const LAST_ACTIVE_KEY = 'dk.tmq.last-active';
/** The shortest time between two writes. */
const PAUSE_MS = 1000;

/**
 * Measures inactivity with the clock, because timers stop while the device sleeps. Activity in one tab counts for all
 * tabs: a log-out in a forgotten tab would end the session everywhere.
 */
@Injectable({ providedIn: 'root' })
export class InactivityService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly window = inject(WINDOW_TOKEN);
  private readonly windows = inject(OpenWindows);
  private readonly zone = inject(NgZone);
  private lastReportedAt = 0;

  /** Emits when the customer is active in another tab. */
  readonly activeElsewhere$: Observable<void> = fromEvent<StorageEvent>(this.window, 'storage').pipe(
    filter(({ key, newValue }) => key === LAST_ACTIVE_KEY && !!newValue),
    map(() => undefined),
  );

  /** Emits the time without activity as soon as it reaches `limitMs`, and completes. */
  afterInactivity(limitMs: number): Observable<number> {
    return this.after(limitMs, true);
  }

  /** Emits after `limitMs`, regardless of activity, and completes. */
  afterTime(limitMs: number): Observable<number> {
    return this.after(limitMs, false);
  }

  private after(limitMs: number, startsAgain: boolean): Observable<number> {
    return new Observable((subscriber) => {
      let start = Date.now();
      let timer: ReturnType<typeof setTimeout>;
      const passed = () => Date.now() - (startsAgain ? Math.max(start, this.lastActive()) : start);
      const restart = () => {
        start = Date.now();
        this.reportActivity();
      };
      const check = () => {
        clearTimeout(timer);
        start = Math.min(start, Date.now()); // the clock may have been set back
        if (startsAgain && passed() >= limitMs && this.windows.isInUse()) restart();
        const ms = passed();
        if (ms < limitMs) {
          timer = setTimeout(check, limitMs - ms);
          return;
        }
        this.zone.run(() => {
          subscriber.next(ms);
          subscriber.complete();
        });
      };
      // After a sleep, the first activity comes too late. The timer may not have noticed yet.
      const onActivity = () => {
        if (!startsAgain || passed() >= limitMs) return check();
        restart();
      };

      const options = { capture: true, passive: true };
      this.zone.runOutsideAngular(() => {
        ACTIVITY.forEach((event) => this.document.addEventListener(event, onActivity, options));
        this.document.addEventListener('visibilitychange', check);
        check();
      });
      return () => {
        clearTimeout(timer);
        ACTIVITY.forEach((event) => this.document.removeEventListener(event, onActivity, options));
        this.document.removeEventListener('visibilitychange', check);
      };
    });
  }

  reportActivity(): void {
    const now = Date.now();
    if (Math.abs(now - this.lastReportedAt) < PAUSE_MS) return;
    this.lastReportedAt = now;
    deviceStorage.setItem(LAST_ACTIVE_KEY, `${now}`);
  }

  /** The time at which the last customer's inactivity limit was reached, also if no page was open to log him out. */
  timedOutAt(): number | undefined {
    const { inactiveTimeoutMs, logoutCooldownTimeMs } = this.environment;
    const time = this.lastActive() + inactiveTimeoutMs + logoutCooldownTimeMs;
    return this.lastActive() && time <= Date.now() ? time : undefined;
  }

  private lastActive(): number {
    const time = Number(deviceStorage.getItem(LAST_ACTIVE_KEY));
    // A time in the future was stored before the clock was corrected.
    return time <= Date.now() ? time : 0;
  }
}
