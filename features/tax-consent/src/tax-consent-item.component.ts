import { AsyncPipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, DestroyRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitFailed, KitItem, KitLoadingOverlay, loadInView } from '@tx-q7700/kit';
import { filter, type Subscription, timer } from 'rxjs';
import { StatusTextPipe } from './status-text.pipe';
import { TaxConsentItemService } from './tax-consent-item.service';
import {
  GetTaxConsentStatusRequest,
  selectHasStatusFailed,
  selectIsStatusLoading,
  selectTaxConsentStatus,
} from './tax-consent.store';

/** The tax data reaches the bank about this long after the customer has consented. */
const DATA_ARRIVE_AFTER_MS = 2000;

/** Shows the status of the consent to fetch tax data. A click lets the customer give the consent. */
@Component({
  selector: 'app-tax-consent-item',
  imports: [AsyncPipe, KitFailed, KitItem, KitLoadingOverlay, StatusTextPipe, TranslatePipe],
  template: `
    <kit-loading-overlay [isLoading]="isTaxInformationStatusLoading$ | async" [showBackdrop]="false">
      <kit-item selectable disclosure="link" data-testid="tax-consent" (click)="startTaxConsent()">
        {{ 'tax-consent.title' | translate }}
        @if (taxInformationStatus$ | async | statusText; as text) {
          <p>{{ text }}</p>
        }
      </kit-item>
      @if (hasStatusFailed$ | async) {
        <kit-failed [title]="'tax-consent.status.unread' | translate" (retry)="dispatchGetTaxStatus()" />
      }
    </kit-loading-overlay>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxConsentItemComponent {
  private readonly destroyed = inject(DestroyRef);
  private readonly service = inject(TaxConsentItemService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  readonly showSuccessMessage = input(false, { transform: booleanAttribute });
  readonly completedSuccessfully = output<void>();

  protected readonly isTaxInformationStatusLoading$ = this.store.select(selectIsStatusLoading);
  protected readonly hasStatusFailed$ = this.store.select(selectHasStatusFailed);
  protected readonly taxInformationStatus$ = this.store.select(selectTaxConsentStatus);
  private flow?: Subscription;

  constructor() {
    loadInView(() => this.dispatchGetTaxStatus());
  }

  protected startTaxConsent(): void {
    if (this.flow?.closed === false) return; // ignores a double click
    this.telemetry.trackEvent({ type: 'nte_tax_consent_start_tax_consent' });
    this.flow = this.service
      .showStartTaxConsent(this.showSuccessMessage())
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyed))
      .subscribe(() => {
        timer(DATA_ARRIVE_AFTER_MS)
          .pipe(takeUntilDestroyed(this.destroyed))
          .subscribe(() => this.dispatchGetTaxStatus());
        this.completedSuccessfully.emit();
      });
  }

  protected dispatchGetTaxStatus(): void {
    this.telemetry.trackEvent({ type: 'nte_tax_consent_get_tax_status_begin' });
    this.store.dispatch(GetTaxConsentStatusRequest());
  }
}
