import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { filter, type Observable, take } from 'rxjs';
import { type PensionSavingsResponse, selectPensionSavings } from '../data';
import { anySavingIsBeingPaidOut } from './any-saving-is-being-paid-out';

/**
 * Adds to each event the customer's age, and whether he already gets a pension. An event is sent only once the pensions
 * are loaded.
 */
@Injectable({ providedIn: 'root' })
export class PensionTrackingService {
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  getPensionSavings(): Observable<PensionSavingsResponse> {
    return this.store.select(selectPensionSavings).pipe(
      filter((answer) => answer !== undefined),
      take(1),
    );
  }

  trackUserAction(action: { type: string; [property: string]: unknown }): void {
    this.getPensionSavings().subscribe(({ customerAge, savings }) =>
      this.telemetry.trackUserAction({
        ...action,
        customerAge: customerAge || 'UNKNOWN',
        hasPensionBeingPaidOut: anySavingIsBeingPaidOut(savings),
      }),
    );
  }
}
