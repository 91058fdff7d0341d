import { ChangeDetectionStrategy, Component, inject, type Signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LongDatePipe, TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon, KitItem, KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { ErrorDisplayComponent } from '../../core';
import type { GatewayError } from '../../core/contract';
import { CategorizationConsentActions } from '../contract';
import { getConsentError, getConsentStatus, getIsLoadingCategorizationConsent } from '../store/selectors';

/** Shows in the settings whether the customer has agreed that the bank categorizes his transactions. */
@Component({
  selector: 'tmq-categorization-consent-card',
  imports: [
    ErrorDisplayComponent,
    KitButton,
    KitCard,
    KitIcon,
    KitItem,
    KitPage,
    KitPlaceholder,
    LongDatePipe,
    TimingDirective,
    TranslatePipe,
  ],
  templateUrl: './categorization-consent-card.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategorizationConsentCardComponent {
  private readonly store = inject(Store);

  protected readonly isLoading = this.store.selectSignal(getIsLoadingCategorizationConsent);
  protected readonly status = this.store.selectSignal(getConsentStatus);
  protected readonly error = this.store.selectSignal(getConsentError) as Signal<GatewayError | undefined>;

  constructor() {
    loadInView(() => this.load());
  }

  protected load(): void {
    this.store.dispatch(CategorizationConsentActions.loadCategorizationConsentRequest());
  }

  protected change(isOptedIn: boolean): void {
    if (this.isLoading()) return;
    const { approveConsentRequest, revokeConsentSettingsClicked } = CategorizationConsentActions;
    this.store.dispatch(isOptedIn ? revokeConsentSettingsClicked() : approveConsentRequest());
  }
}
