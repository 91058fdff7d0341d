import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { DateFormats, TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon, KitItem, KitSpinner } from '@tx-q7700/kit';
import { CategorizationConsentActions } from '../contract';
import { getConsentStatus, getIsConsentStatusLoaded, getIsLoadingCategorizationConsent } from '../store/selectors';

/** The customer's consent to have transactions sorted into categories, in the settings. */
@Component({
  selector: 'tmq-categorization-consent-card',
  imports: [DatePipe, KitButton, KitCard, KitIcon, KitItem, KitSpinner, TimingDirective, TranslatePipe],
  template: `
    @if (isLoading()) {
      <kit-spinner cvxTiming="tmq-team-2_categorization-consent" [expectedDuration]="0" />
    } @else if (status(); as consent) {
      @if (consent.isOptedIn) {
        <kit-card>
          <kit-item>
            <h3>{{ 'categorization-consent.consent-approved' | translate }}</h3>
            <p>{{ consent.consentDate?.epoch | date: dateFormat }}</p>
          </kit-item>
          <button kitButton attentionLevel="3" (click)="revoke()">
            <kit-icon name="trash" />
            {{ 'categorization-consent.revoke-consent' | translate }}
          </button>
        </kit-card>
      } @else {
        <button kitButton (click)="approve()">{{ 'categorization-consent.approve-consent' | translate }}</button>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategorizationConsentCardComponent {
  private readonly store = inject(Store);

  protected readonly dateFormat = DateFormats.MEDIUM_DATE_FORMAT;
  protected readonly isLoading = this.store.selectSignal(getIsLoadingCategorizationConsent);
  protected readonly status = this.store.selectSignal(getConsentStatus);

  constructor() {
    if (!this.store.selectSignal(getIsConsentStatusLoaded)())
      this.store.dispatch(CategorizationConsentActions.loadCategorizationConsentRequest());
  }

  protected approve(): void {
    this.store.dispatch(CategorizationConsentActions.approveConsentRequest());
  }

  protected revoke(): void {
    this.store.dispatch(CategorizationConsentActions.revokeConsentSettingsClicked());
  }
}
