import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { Observable } from 'rxjs';

const ACTIVITY = ['pointerdown', 'pointermove', 'touchmove', 'keydown', 'wheel'];

/** Measures by the clock: while the phone or the computer sleeps, no timer runs. */
@Injectable({ providedIn: 'root' })
export class InactivityService {
  private readonly document = inject(DOCUMENT);
  private readonly zone = inject(NgZone);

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
      const check = () => {
        clearTimeout(timer);
        const passed = Date.now() - start;
        if (passed < limitMs) {
          timer = setTimeout(check, limitMs - passed);
          return;
        }
        this.zone.run(() => {
          subscriber.next(passed);
          subscriber.complete();
        });
      };
      // What the customer does first after a sleep comes too late, and no timer may have told so yet.
      const onActivity = () => {
        if (startsAgain && Date.now() - start < limitMs) start = Date.now();
        else check();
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
}
