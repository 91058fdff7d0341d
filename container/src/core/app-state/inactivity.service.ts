import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { deviceStorage, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { filter, fromEvent, map, Observable } from 'rxjs';
import { OpenWindows } from '../shared/plugins';
import { ENVIRONMENT } from './contract';

/** With a screen reader only the focus or the page may move. */
const ACTIVITY = ['pointerdown', 'pointermove', 'touchmove', 'keydown', 'wheel', 'focusin', 'scroll'];

/** In the persistent storage, for all tabs: when the customer last did something in one of them. */
const LAST_ACTIVE_KEY = 'dk.tmq.last-active';
/** The shortest time between two entries. */
const PAUSE_MS = 1000;

/**
 * Measures by the clock: while the phone or the computer sleeps, no timer runs. A customer who works in one tab is there
 * for all of them: the log-out of a forgotten one would end the session at the issuer, and with it his work.
 */
@Injectable({ providedIn: 'root' })
export class InactivityService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly window = inject(WINDOW_TOKEN);
  private readonly windows = inject(OpenWindows);
  private readonly zone = inject(NgZone);
  private toldAt = 0;

  /** Emits when the customer does something in another tab. */
  readonly activeElsewhere$: Observable<void> = fromEvent<StorageEvent>(this.window, 'storage').pipe(
    filter(({ key, newValue }) => key === LAST_ACTIVE_KEY && !!newValue),
    map(() => undefined),
  );

  /** Emits how long the customer has done nothing, once that is at least `limitMs`, and completes. */
  afterInactivity(limitMs: number): Observable<number> {
    return this.after(limitMs, true);
  }

  /** Emits once `limitMs` have passed, whatever the customer does, and completes. */
  afterTime(limitMs: number): Observable<number> {
    return this.after(limitMs, false);
  }

  private after(limitMs: number, startsAgain: boolean): Observable<number> {
    return new Observable((subscriber) => {
      let start = Date.now();
      let timer: ReturnType<typeof setTimeout>;
      const passed = () => Date.now() - (startsAgain ? Math.max(start, this.lastActive()) : start);
      const countAnew = () => {
        start = Date.now();
        this.tellOtherTabs();
      };
      const check = () => {
        clearTimeout(timer);
        start = Math.min(start, Date.now()); // the clock may have been put back
        if (startsAgain && passed() >= limitMs && this.windows.isInUse()) countAnew();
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
      // What the customer does first after a sleep comes too late, and no timer may have told so yet.
      const onActivity = () => {
        if (!startsAgain || passed() >= limitMs) return check();
        countAnew();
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

  tellOtherTabs(): void {
    const now = Date.now();
    if (Math.abs(now - this.toldAt) < PAUSE_MS) return;
    this.toldAt = now;
    deviceStorage.setItem(LAST_ACTIVE_KEY, `${now}`);
  }

  /** When the last customer had done nothing for too long, whether a page was there to log him out or not. */
  timedOutAt(): number | undefined {
    const { inactiveTimeoutMs, logoutCooldownTimeMs } = this.environment;
    const time = this.lastActive() + inactiveTimeoutMs + logoutCooldownTimeMs;
    return this.lastActive() && time <= Date.now() ? time : undefined;
  }

  private lastActive(): number {
    const time = Number(deviceStorage.getItem(LAST_ACTIVE_KEY));
    // A time to come is that of a clock which has been put right since.
    return time <= Date.now() ? time : 0;
  }
}
