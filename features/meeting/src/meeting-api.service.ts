/*
 * Opens the booking flow in a modal for other applications and lets them wait until it is closed.
 * Calls go into `openings`, and the end of the modal comes back to the callers through `closings`.
 */
import { inject, Injectable, type OnDestroy } from '@angular/core';
import type { InsuranceMeetingApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { exhaustMap, firstValueFrom, Subject } from 'rxjs';
import { BookMeetingComponent } from './flow/book-meeting.component';

@Injectable({ providedIn: 'root' })
export class MeetingApiService implements InsuranceMeetingApi, OnDestroy {
  private readonly overlays = inject(Overlays);
  private readonly openings = new Subject<void>();
  private readonly closings = new Subject<unknown>();
  /** Opens only one modal at a time. */
  private readonly modals = this.openings
    .pipe(exhaustMap(() => this.overlays.showModal({ component: BookMeetingComponent, flavor: 'modal' }).closed))
    .subscribe((result) => this.closings.next(result));

  ngOnDestroy(): void {
    this.modals.unsubscribe();
  }

  async openModal(): Promise<void> {
    // Starts to listen before the modal is requested, so that even an immediate closing is
    // noticed. A call made while a modal is open opens nothing and waits for that one.
    const closing = firstValueFrom(this.closings);
    this.openings.next();
    await closing;
  }
}
