/*
 * Loads one policy by the `id` in the route and exposes the state of loading as a signal. Each
 * emission of `tries` starts an attempt, and the markers in the answer are resolved before it
 * reaches the signal. A failure is reported and then turned into null, so the outer stream
 * survives and a further emission of `tries` can load again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitCard, KitIcon, KitPage, KitPageHeader } from '@tx-q7700/kit';
import { BehaviorSubject, catchError, defaultIfEmpty, map, of, startWith, switchMap, take, throwError } from 'rxjs';
import { SpinnerWrapperComponent } from '../../../core';
import { BancassuranceHttpService } from '../../core/bancassurance-http.service';
import { BancassurancePartner, BanTrackingEvent } from '../../core/contract';
import { InsuranceErrorComponent } from '../../overview/insurance-error.component';
import { LabeledValueListComponent } from '../labeled-value-list.component';
import { resolveMarkers } from '../markers';
import { AccordionSectionComponent } from './accordion-section.component';
import { CommandButtonRowSectionComponent } from './command-button-row-section.component';
import { DocumentSectionComponent } from './document-section.component';

/** Details of an insurance that comes with a payment card. All texts come from the partner. */
@Component({
  selector: 'ban-insurance-policy-details',
  imports: [
    AccordionSectionComponent,
    CommandButtonRowSectionComponent,
    DocumentSectionComponent,
    InsuranceErrorComponent,
    KitAvatar,
    KitCard,
    KitIcon,
    KitPage,
    KitPageHeader,
    LabeledValueListComponent,
    SpinnerWrapperComponent,
    TranslatePipe,
  ],
  templateUrl: './insurance-policy-details.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsurancePolicyDetailsComponent {
  private readonly http = inject(BancassuranceHttpService);
  private readonly telemetry = inject(TelemetryService);

  /**
   * The part of the URL before the first '/mastercard', read once at creation: '/a/mastercard/7'
   * gives '/a'.
   */
  protected readonly parentUrl = inject(Router).url.split('/mastercard')[0];
  /**
   * Each subscription reads the route and asks the server again, which makes a new attempt
   * possible. A missing or empty id throws instead of sending a request, so it takes the same path
   * as a failed call.
   */
  private readonly insurancePolicyDetails = inject(ActivatedRoute).paramMap.pipe(
    take(1),
    map((params) => params.get('id')),
    switchMap((id) =>
      id
        ? this.http.getInsurancePolicyDetails(id, BancassurancePartner.MASTERCARD)
        : throwError(() => new Error('Missing insurance policy ID parameter')),
    ),
    map(resolveMarkers),
    catchError((error: unknown) => {
      // Placed after `map`, so an error thrown while resolving markers is reported too.
      this.telemetry.trackUserAction({ type: BanTrackingEvent.LOAD_INSURANCE_POLICY_DETAILS_ERROR });
      // Rethrown because `details` turns the error into null.
      return throwError(() => error);
    }),
  );
  /**
   * A BehaviorSubject emits on subscription, which starts the first load. On each later emission,
   * `switchMap` drops an attempt that is still running, and `startWith` sets `details` back to
   * undefined.
   */
  protected readonly tries = new BehaviorSubject<void>(undefined);
  /** Undefined while loading; null if loading has failed. */
  protected readonly details = toSignal(
    this.tries.pipe(
      switchMap(() =>
        this.insurancePolicyDetails.pipe(
          defaultIfEmpty(null),
          catchError(() => of(null)),
          startWith(undefined),
        ),
      ),
    ),
  );
}
