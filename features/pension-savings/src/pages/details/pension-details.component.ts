/*
 * Loads one scheme, chosen by the id in the route, and shows its sections. The scheme is taken
 * from the store, where the items are kept by id, and is undefined until it is there. A request is
 * sent only if the store doesn't list the id as complete, so coming back to a loaded scheme
 * doesn't fetch it again. Opening the page is also tracked, and a drawer explains the words used.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountPipe, IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import {
  KitBalance,
  KitButton,
  KitFlag,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  loadInView,
  Overlays,
} from '@tx-q7700/kit';
import {
  PensionProvider,
  PensionSavingsActions,
  ProductGroup,
  selectCompleteIds,
  selectSavingsItemsWithDetails,
  selectSavingsItemsWithDetailsLoading,
} from '../../data';
import { ErrorDisplayComponent } from '../../shared/error-display.component';
import { PensionTrackingService } from '../../shared/pension-tracking.service';
import { AccountStatementSectionComponent } from './account-statement-section.component';
import { BeneficiaryComponent } from './beneficiary.component';
import { InvestmentChoiceComponent } from './investment-choice.component';
import { PaymentAgreementComponent } from './payment-agreement.component';
import { PaymentComponent } from './payment.component';
import { PayoutDetailsComponent } from './payout-details.component';
import { SchemaDetailsComponent } from './schema-details.component';
import { WordExplainerDrawerComponent } from './word-explainer-drawer.component';

/** All details of a pension scheme. */
@Component({
  selector: 'pension-details',
  imports: [
    AccountStatementSectionComponent,
    AmountPipe,
    BeneficiaryComponent,
    ErrorDisplayComponent,
    IfFeatureEnabledDirective,
    InvestmentChoiceComponent,
    KitBalance,
    KitButton,
    KitFlag,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    PaymentAgreementComponent,
    PaymentComponent,
    PayoutDetailsComponent,
    SchemaDetailsComponent,
    TranslatePipe,
  ],
  styles: `
    p {
      margin: 0;
    }

    /* Hides a column if the scheme has nothing to show there. */
    .kit-two > :empty {
      display: none;
    }

    .partner {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
      justify-items: start;
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-sm);
    }

    /* Aligns the button's text with the other texts. */
    .partner button {
      margin-left: -16px;
    }
  `,
  templateUrl: './pension-details.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionDetailsComponent {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  /**
   * Read once, when the component is created. Everything below looks up the scheme by this id.
   */
  private readonly id = inject(ActivatedRoute).snapshot.params['id'] as string;
  /**
   * Decides whether `load` sends a request. An item may be in the store without being listed here,
   * so finding the item isn't enough to skip the request.
   */
  private readonly completeIds = this.store.selectSignal(selectCompleteIds);
  private readonly items = this.store.selectSignal(selectSavingsItemsWithDetails);

  protected readonly isLoading = this.store.selectSignal(selectSavingsItemsWithDetailsLoading);
  /**
   * Undefined if the store has no item with this id, so readers must allow for that, as
   * `hasValidSchemaDetails` does with `?.`.
   */
  protected readonly item = computed(() => this.items()[this.id]);
  /**
   * This value and the next are enum members that the template can't reach through an import, so
   * they are put on the class.
   */
  protected readonly quillmar = PensionProvider.QUILLMAR;
  protected readonly forSelfEmployed = ProductGroup.PROVIDER_QUILLMAR_FOR_SELF_EMPLOYED;
  /** The section is also shown if the type is missing. Only "UNKNOWN" means that there is nothing to show. */
  protected readonly hasValidSchemaDetails = computed(
    () => !!this.item()?.providerAgreementId || this.item()?.pensionSchemaType !== 'UNKNOWN',
  );

  constructor() {
    // Tracked in the constructor, so once for each time the page is created, whether or not its
    // data has to be fetched.
    inject(PensionTrackingService).trackUserAction({ type: 'prg_pension_savings_user_opened_pension_details' });
    // The arrow function keeps `this`, which `load` needs to reach the store and the id.
    loadInView(() => this.load());
  }

  protected load(): void {
    // Does nothing for a scheme that is already complete. Otherwise the result isn't returned
    // here: it arrives through the store, and `item` and `isLoading` follow it.
    if (!this.completeIds().includes(this.id))
      this.store.dispatch(PensionSavingsActions.savingsItemWithDetailsRequest({ id: this.id }));
  }

  protected showDrawer(): void {
    // The title is passed as a finished text, not as a key, so it is translated at the moment of
    // the click.
    this.overlays.showModal({
      component: WordExplainerDrawerComponent,
      title: this.translate.instant('pension-savings.details.word-explainer') as string,
      flavor: 'drawer',
      size: 'large',
    });
  }
}
