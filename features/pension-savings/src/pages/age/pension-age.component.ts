/*
 * Combines two independent answers from the store: the customer with his expected pension age, and
 * his schemes grouped by the age from which they can be paid out. Each has its own request, error
 * and retry, so one part can fail while the other is shown. If loading the schemes fails after an
 * earlier success, the old groups stay and the failure is shown above them. Without any schemes in
 * the store, the page shows either the failure or a placeholder. The adviser's part loads its own
 * data.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFailed, KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import {
  PensionSavingsActions,
  selectCustomer,
  selectCustomerError,
  selectPensionSavings,
  selectPensionSavingsError,
} from '../../data';
import { PensionTrackingService } from '../../shared/pension-tracking.service';
import { ContactAdvisorComponent } from './contact-advisor.component';
import { sortAndGroupByEarliestPossiblePayoutAge } from './group-by-payout-age';
import { PensionsByPayoutAgeComponent } from './pensions-by-payout-age.component';
import { RetireEarlyComponent } from './retire-early.component';

/** Shows when the customer can expect his state pension, and from which age he can get his own pensions. */
@Component({
  selector: 'pension-age',
  imports: [
    ContactAdvisorComponent,
    KitCard,
    KitFailed,
    KitPage,
    KitPlaceholder,
    PensionsByPayoutAgeComponent,
    RetireEarlyComponent,
    TranslatePipe,
  ],
  styleUrl: './texts.css',
  template: `
    <kit-page [title]="'pension-age.pension-age' | translate">
      @if (customer(); as customer) {
        <div>
          <h2>
            {{ 'pension-age.expected-pension-age' | translate: { retirementAge: customer.retirementAge } }}
          </h2>
          <p>{{ 'pension-age.subtitle' | translate }}</p>
        </div>
      } @else if (hasCustomerFailed()) {
        <kit-failed [what]="'pension-age.what' | translate" (retry)="loadCustomer()" />
      }
      <hr class="kit-divider" />
      <kit-card hasPadding>
        <h2>{{ 'pension-age.when-is-the-earliest-i-can-get-my-own-pensions' | translate }}</h2>
        <p>{{ 'pension-age.earliest-possible-age-for-items' | translate }}</p>
        <p>{{ 'pension-age.amount-is-current-amount' | translate }}</p>
      </kit-card>
      @if (pensionSavings() && hasFailed()) {
        <kit-failed kept [what]="'pension-savings.what' | translate" (retry)="loadSavings()" />
      }
      @for (group of itemsGroupedByEarliestPossiblePayoutAge(); track group[0]) {
        <pensions-by-payout-age [payoutAge]="group[0]" [items]="group[1]" />
      }
      @if (!pensionSavings()) {
        @if (hasFailed()) {
          <kit-failed [title]="'error.general.title' | translate" (retry)="loadSavings()" />
        } @else {
          <kit-placeholder shape="cards" />
        }
      }
      <hr class="kit-divider" />
      <retire-early />
      <contact-advisor />
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionAgeComponent {
  private readonly store = inject(Store);
  protected readonly pensionSavings = this.store.selectSignal(selectPensionSavings);
  protected readonly hasFailed = this.store.selectSignal(selectPensionSavingsError);
  /**
   * The template asks for the customer before the error, so a failed reload doesn't replace an age
   * that is already known.
   */
  protected readonly customer = this.store.selectSignal(selectCustomer);
  protected readonly hasCustomerFailed = this.store.selectSignal(selectCustomerError);
  /**
   * Schemes with the ages 67, 62 and 67 give two groups, first 62 with one scheme, then 67 with
   * two. Excluded schemes and those without an age are left out, so the map can be empty although
   * there are schemes. The template then shows no groups and no placeholder either. Iterating the
   * map yields pairs, hence group[0] for the age and group[1] for the schemes.
   */
  protected readonly itemsGroupedByEarliestPossiblePayoutAge = computed(() =>
    sortAndGroupByEarliestPossiblePayoutAge(this.pensionSavings()?.savings),
  );

  constructor() {
    // Reported once for each created component. It stands outside the callback below, so loading
    // again doesn't count as opening the page again.
    inject(PensionTrackingService).trackUserAction({ type: 'prg_pension_savings_user_opened_pension_age' });
    // Neither request waits for the other, so their order doesn't matter.
    loadInView(() => {
      this.loadSavings();
      this.loadCustomer();
    });
  }

  /**
   * Fills the same part of the store that the overview page reads, so schemes loaded there can be
   * shown here before this request is answered.
   */
  protected loadSavings(): void {
    this.store.dispatch(PensionSavingsActions.pensionSavingsRequest());
  }

  /**
   * Separate from loadSavings, so that a retry repeats only the request that failed.
   */
  protected loadCustomer(): void {
    this.store.dispatch(PensionSavingsActions.customerRequest());
  }
}
