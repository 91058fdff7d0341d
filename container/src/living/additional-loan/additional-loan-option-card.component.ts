/*
 * Shows one loan option as a card with its figures and decides what a press on the order button
 * leads to. The parent passes in the option, the name of the chosen account and the slide
 * position, and signals derive from them the rows, the waiting state and whether to render. An
 * order either goes up to the parent through the loanOptionClicked output or first opens a drawer
 * for an account. An account typed in that drawer goes to the store through the facade, not to the
 * parent.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitItem, Overlays } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';
import type { ExternalAccount } from '../base/contract';
import { ExternalAccountInputComponent } from '../base/inputs/external-account-input.component';
import { LivingItemComponent } from '../base/inputs/living-item.component';
import { LoanOptionAccountPickerComponent } from '../base/inputs/loan-option-account-picker.component';
import { PreRenderService } from '../base/inputs/pre-render.service';
import { type CardRow, LOOK_AHEAD } from '../base/option-card';
import { SettlementAccountsFacade } from '../base/stores/settlement-accounts';
import { LivingTelemetryClickDirective } from '../base/telemetry/living-telemetry-click.directive';
import { ACCOUNT_LOAN } from './additional-loan-agreement.component';
import { AdditionalLoanFacade } from './additional-loan.facade';
import type { AdditionalLoanOption } from './contract';
import { ProductInformationComponent } from './product-information.component';

/** Card of a loan that the customer can order, with its costs. */
@Component({
  selector: 'qzl-loan-list-option',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitItem, LivingItemComponent, LivingTelemetryClickDirective, TranslatePipe],
  providers: [PreRenderService],
  templateUrl: './additional-loan-option-card.component.html',
  styleUrl: '../base/option-card.css',
})
export class AdditionalLoanOptionCardComponent {
  private readonly facade = inject(AdditionalLoanFacade);
  private readonly linking = inject(LinkingService);
  private readonly overlays = inject(Overlays);
  private readonly preRender = inject(PreRenderService);
  protected readonly loanExamplesUrl = inject(ENVIRONMENT).bank.loanExamplesUrl;

  readonly option = input.required<AdditionalLoanOption>();
  readonly selectedSettlementAccountName = input('');
  readonly settlementAccountsIsEmptyOrHasError = input(false);
  readonly slideIndex = input(0);
  readonly activeSlideIndex = input(0);
  readonly loanOptionClicked = output<AdditionalLoanOption>();

  /**
   * Undefined until the stream has emitted, which makes isAccountAwaited falsy rather than
   * strictly false.
   */
  private readonly areAccountsAwaited = toSignal(inject(SettlementAccountsFacade).isAwaited$);
  /**
   * An empty name counts as no account. Type 'F5' with the name '' gives true and with
   * 'Budgetkonto' false, while a loan of type ACCOUNT_LOAN gives false whatever the name is. It
   * reads newLoan, which is declared further down; that works because a computed signal first runs
   * when it is read.
   */
  private readonly lacksAccount = computed(
    () => this.newLoan().loanType !== ACCOUNT_LOAN && !this.selectedSettlementAccountName(),
  );
  /**
   * Loading accounts only matters to a card that still lacks one, so the other cards don't wait.
   */
  protected readonly isAccountAwaited = computed(() => this.areAccountsAwaited() && this.lacksAccount());
  /**
   * Recalculated when one of the slide indexes changes. A linkedSignal can also be set by hand,
   * and such a value lasts until the next recalculation.
   */
  protected readonly shouldRender = linkedSignal(() =>
    this.preRender.preRender(this.activeSlideIndex(), this.slideIndex(), LOOK_AHEAD),
  );
  /**
   * The empty object lets the readers below use the fields without a null check; an option without
   * a loan then simply has no rows.
   */
  protected readonly newLoan = computed(() => this.option().newLoan ?? {});
  /**
   * The order of this array is the order of the rows that the filter at the end passes on.
   */
  protected readonly rows = computed(() => {
    const loan = this.newLoan();
    const rows: CardRow[] = [
      { label: 'newLoanListOptions_paymentBeforeTax', value: loan.monthlyPaymentBeforeTax, testId: 'paymentBeforeTax' },
      {
        label: 'newLoanListOptions_paymentAfterTax',
        value: loan.monthlyPaymentAfterTax,
        testId: 'paymentAfterTax',
        showDivider: true,
      },
      { label: 'newLoanListOptions_principal', value: loan.principal, testId: 'principal' },
      {
        label: 'newLoanListOptions_expectedAmount',
        value: loan.expectedAmount,
        testId: 'expectedAmount',
        showDivider: true,
      },
      { label: 'newLoanListOptions_aprBeforeTax', value: loan.aprBeforeTax, testId: 'aprBeforeTax' },
      { label: 'newLoanListOptions_debtorRate', value: loan.debtorRate, testId: 'debtorRate' },
      {
        label: 'newLoanListOptions_administrationMarginRate',
        value: loan.administrationMarginRate,
        testId: 'administrationMarginRate',
      },
      { label: 'newLoanListOptions_price', value: loan.price, testId: 'price', showDivider: true },
      { label: 'newLoanListOptions_term', value: loan.term, testId: 'term', labelYear: true },
      {
        label: 'newLoanListOptions_instalmentFreeYears',
        value: loan.instalmentFreeYears,
        testId: 'instalmentFreeYears',
        labelYear: true,
      },
      { label: 'newLoanListOptions_payoutDate', value: loan.payoutDate, testId: 'payoutDate' },
    ];
    // Drops only figures that are null or undefined. An empty string stays: a price of '' keeps
    // its row, while an absent debtorRate gets none.
    return rows.filter(({ value }) => value !== null && value !== undefined);
  });

  protected showLoanExamples(url: string): void {
    void this.linking.open(url);
  }

  protected showProductInformation(): void {
    // The props are read once, at the press, so a drawer that is already open keeps the loan it
    // was opened with.
    this.overlays.showModal({
      flavor: 'drawer',
      component: ProductInformationComponent,
      componentProps: { newLoan: this.newLoan(), instalmentFreedomType: this.option().instalmentFreedomType },
    });
  }

  /** If the loan needs an account to be paid out to and there is none yet, the customer enters it first. */
  protected order(): void {
    // Both conditions must hold. With no name chosen but accounts available, the option is still
    // emitted and the choice is left to the parent. With 'F5', no name and an empty account list,
    // the drawer opens and nothing is emitted.
    if (this.lacksAccount() && this.settlementAccountsIsEmptyOrHasError()) void this.onLaunchDrawerAccountPicker();
    else this.loanOptionClicked.emit(this.option());
  }

  /**
   * Opens the drawer to choose an account. If the bank has returned no accounts, the customer types one in another
   * bank.
   */
  protected async onLaunchDrawerAccountPicker(): Promise<void> {
    if (!this.settlementAccountsIsEmptyOrHasError()) {
      this.overlays.showModal({ flavor: 'drawer', component: LoanOptionAccountPickerComponent });
      return;
    }
    // Waits until the drawer has closed. The expected amount falls back to an empty string if the
    // loan has none.
    const account = await this.overlays.showModal<ExternalAccount>({
      flavor: 'drawer',
      component: ExternalAccountInputComponent,
      componentProps: { expectedAmount: this.newLoan().expectedAmount ?? '' },
    }).closed;
    // Closing the drawer without an account leaves the stored one untouched. The order does not
    // continue from here, as this method emits nothing.
    if (account) this.facade.setExternalAccount(account);
  }
}
