/*
 * Combines a scheme from the store with its statement for the year and turns the figures into
 * texts and groups for the template. `load` dispatches the requests, and the answers come back
 * through the store's signals, from which the computed values follow. The scheme's id from the
 * route ties it together: it selects the scheme, and it decides whether the statement in the store
 * may be shown.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountService, ApiAcquisitionService, BANK_INFO_API, DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFailed, KitItem, KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import {
  PensionSavingsActions,
  selectAccountStatement,
  selectAccountStatementError,
  selectAccountStatementLoading,
  selectAccountStatementSchemeId,
  selectCompleteIds,
  selectPensionSavings,
  selectSavingsItemsWithDetails,
} from '../../data';
import { AmountWithDifferenceComponent } from '../../overview/amount-with-difference.component';
import { SectionWithCardComponent } from '../details/section-with-card.component';
import { AccountStatementAccordionComponent, type EntriesGroup } from './account-statement-accordion.component';
import { AccountStatementDefaultItemComponent } from './account-statement-default-item.component';
import { WordDescriptionModalComponent } from './word-description-modal.component';

/**
 * Each key needs an entry in the modal's `DESCRIPTIONS`, or its term opens without an explanation.
 */
const WORDS = [
  'account-statement.labor-market-contribution',
  'account-statement.return',
  'account-statement.costs',
  'account-statement.payout-protection',
  'account-statement.unfiled-tax-return',
];

/** A scheme's payments, return and costs of this year. */
@Component({
  selector: 'account-statement',
  imports: [
    AccountStatementAccordionComponent,
    AccountStatementDefaultItemComponent,
    AmountWithDifferenceComponent,
    DateOnlyPipe,
    KitCard,
    KitFailed,
    KitItem,
    KitPage,
    KitPlaceholder,
    SectionWithCardComponent,
    TranslatePipe,
  ],
  styleUrl: '../return-colors.css',
  templateUrl: './account-statement.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountStatementComponent {
  private readonly amounts = inject(AmountService);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly store = inject(Store);
  /**
   * Read once from the snapshot, so this instance stays with the scheme it was created for.
   */
  private readonly id = inject(ActivatedRoute).snapshot.params['id'] as string;
  private readonly completeIds = this.store.selectSignal(selectCompleteIds);
  private readonly items = this.store.selectSignal(selectSavingsItemsWithDetails);
  private readonly pensionSavings = this.store.selectSignal(selectPensionSavings);
  private readonly statementSchemeId = this.store.selectSignal(selectAccountStatementSchemeId);
  private readonly heldStatement = this.store.selectSignal(selectAccountStatement);

  protected readonly isLoading = this.store.selectSignal(selectAccountStatementLoading);
  protected readonly hasFailed = this.store.selectSignal(selectAccountStatementError);
  /**
   * Encoded so that an id with a slash or a similar character remains one segment of the path.
   */
  protected readonly backHref = `/details/${encodeURIComponent(this.id)}`;
  protected readonly infoModal = WordDescriptionModalComponent;
  /**
   * Calls a method that uses `apis`, so this field has to stay below that one: fields are
   * initialized from top to bottom.
   */
  protected readonly wordDescriptions = this.wordDescriptionModalComponentProps();
  /**
   * Undefined until the scheme is in the store.
   */
  protected readonly total = computed(() => this.items()[this.id]?.savedAmount);
  protected readonly totalsCalculatedDate = computed(() => this.pensionSavings()?.reportDate);
  /**
   * The store keeps one statement at a time, possibly that of a scheme visited earlier. Without
   * the comparison, its figures would appear under this scheme's name.
   */
  protected readonly accountStatement = computed(() =>
    this.statementSchemeId() === this.id ? this.heldStatement() : undefined,
  );

  /**
   * Undefined without a statement or without costs, so the template can leave the group out. If
   * costs exist but a single amount is unknown, the entry stays and shows "-". The total is taken
   * from the data, not added up here.
   */
  protected readonly costsAccordionContent = computed((): EntriesGroup | undefined => {
    const costs = this.accountStatement()?.costs;
    return (
      costs && {
        listTitle: 'account-statement.costs',
        amount: this.toText(costs.totalCost),
        items: [
          { title: 'account-statement.administration-costs', value: this.toText(costs.administrationCosts) },
          { title: 'account-statement.investment-costs', value: this.toText(costs.investmentCosts) },
        ],
      }
    );
  });

  /**
   * Works like the costs, with a payback that may be negative: a price of 2,500 and a payback of
   * -500 come with a total of 2,000, which is also taken as given.
   */
  protected readonly payoutProtectionCoverAccordionContent = computed((): EntriesGroup | undefined => {
    const cover = this.accountStatement()?.payoutProtectionCover;
    return (
      cover && {
        listTitle: 'account-statement.payout-protection',
        amount: this.toText(cover.totalCostOfPayoutProtection),
        items: [
          { title: 'account-statement.payout-protection-price', value: this.toText(cover.price) },
          {
            title: 'account-statement.payout-protection-payback',
            value: this.toText(cover.paybackFromProtectionCoverAmount),
          },
        ],
      }
    );
  });

  constructor() {
    loadInView(() => this.load());
  }

  /**
   * Asks for the details only if the store doesn't have them in full yet, but for the statement on
   * each call. Calling it again is therefore a way to refresh the statement.
   */
  protected load(): void {
    if (!this.completeIds().includes(this.id))
      this.store.dispatch(PensionSavingsActions.savingsItemWithDetailsRequest({ id: this.id }));
    this.store.dispatch(PensionSavingsActions.accountStatementRequest({ id: this.id }));
  }

  /**
   * A plain truth test would treat 0 as unknown, and a cost of 0 would be shown as "-".
   */
  protected isPresent(value: number | null | undefined): value is number {
    return value !== undefined && value !== null;
  }

  /**
   * The statement's figures are bare numbers without a currency, so kroner are assumed for them
   * all.
   */
  protected convertNumberToCurrencyString(number: number): string {
    return this.amounts.formatAmount({ amount: number, currencyCode: 'DKK' });
  }

  /**
   * Gives only the missing plus: 19.31 gets "+", while 0 gets nothing and -19.31 already has its
   * own sign.
   */
  protected plusPrefixWhenPositive(number: number): string {
    return number > 0 ? '+' : '';
  }

  protected wordDescriptionModalComponentProps() {
    return {
      title: 'account-statement.words-title',
      wordKeysToExplain: WORDS,
      bankName: this.apis.getApiSync(BANK_INFO_API).getBankName(),
    };
  }

  /** Returns "-" for an unknown amount. */
  private toText(value: number | undefined): string {
    return this.isPresent(value) ? this.convertNumberToCurrencyString(value) : '-';
  }
}
