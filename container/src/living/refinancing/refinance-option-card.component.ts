/*
 * Shows one loan offer as a card among several slides and reports the customer's choice to the
 * parent. The parent hands in the offer and the slide positions as inputs; computed signals turn
 * the offer into labelled rows for the template. The state of the settlement accounts comes from a
 * shared facade and not from the parent. Two drawers, for product information and for picking an
 * account, open on top of the card. The card dispatches nothing itself: a choice leaves it as an
 * output event that carries the whole offer.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitFailed, KitItem, Overlays } from '@tx-q7700/kit';
import { ProductInformationComponent } from '../additional-loan/product-information.component';
import { LivingItemComponent } from '../base/inputs/living-item.component';
import { LoanOptionAccountPickerComponent } from '../base/inputs/loan-option-account-picker.component';
import { PreRenderService } from '../base/inputs/pre-render.service';
import { type CardRow, LOOK_AHEAD } from '../base/option-card';
import { SettlementAccountsFacade } from '../base/stores/settlement-accounts';
import { LivingTelemetryClickDirective } from '../base/telemetry/living-telemetry-click.directive';
import type { LoanForRefinance, RefinanceOption } from '../loan-options/contract';
import { OptionHeadingComponent } from './option-heading.component';
import { VariableRateRowsComponent } from './variable-rate-rows.component';

/** Card of a new loan that can replace the present one. */
@Component({
  selector: 'qzl-loan-list-option',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitFailed,
    KitItem,
    LivingItemComponent,
    LivingTelemetryClickDirective,
    OptionHeadingComponent,
    TranslatePipe,
    VariableRateRowsComponent,
  ],
  providers: [PreRenderService],
  templateUrl: './refinance-option-card.component.html',
  styleUrl: '../base/option-card.css',
})
export class RefinanceOptionCardComponent {
  protected readonly accounts = inject(SettlementAccountsFacade);
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  /**
   * Comes from this component's own providers, so each card has its own instance and shares no
   * rendering state with its neighbours.
   */
  private readonly preRender = inject(PreRenderService);

  readonly slideIndex = input(0);
  readonly activeSlideIndex = input(0);
  readonly loanForRefinance = input<LoanForRefinance>();
  readonly loanListOption = input<RefinanceOption>();
  readonly settlementAccountsIsEmptyOrHasError = input(false);
  readonly selectedSettlementAccountName = input('');
  readonly loanListOptionClicked = output<RefinanceOption>();

  /**
   * Both signals are undefined until their stream has emitted for the first time, so undefined has
   * to be read as "not known yet".
   */
  protected readonly isAccountAwaited = toSignal(this.accounts.isAwaited$);
  protected readonly haveAccountsFailed = toSignal(this.accounts.hasFailed$);
  /**
   * Worked out again when the active slide or the card's own position changes. A value written by
   * hand lasts until the next such change.
   */
  protected readonly shouldRender = linkedSignal(() =>
    this.preRender.preRender(this.activeSlideIndex(), this.slideIndex(), LOOK_AHEAD),
  );
  /**
   * Falls back to an empty object, so that the rows can be built before an offer has been set.
   */
  protected readonly newLoan = computed(() => this.loanListOption()?.newLoan ?? {});
  /**
   * A figure that the offer lacks keeps its row with an undefined value, which the card shows as a
   * dash. `labelYear` marks values that are a number of years: a term of "10" is followed by the
   * unit.
   */
  protected readonly rows = computed((): readonly CardRow[] => {
    const loan = this.newLoan();
    return [
      {
        testId: 'monthlyPaymentAfterTax',
        label: 'loanListOptions_newLoan_monthlyPaymentAfterTax',
        value: loan.monthlyPaymentAfterTax,
        showDivider: true,
      },
      { testId: 'aprBeforeTax', label: 'loanListOptions_newLoan_aprBeforeTax', value: loan.aprBeforeTax },
      { testId: 'debtorRate', label: 'loanListOptions_newLoan_debtorRate', value: loan.debtorRate },
      {
        testId: 'administrationMarginRate',
        label: 'loanListOptions_newLoan_administrationMarginRate',
        value: loan.administrationMarginRate,
      },
      { testId: 'price', label: 'loanListOptions_newLoan_price', value: loan.price, showDivider: true },
      { testId: 'principal', label: 'loanListOptions_newLoan_principal', value: loan.principal },
      { testId: 'term', label: 'loanListOptions_newLoan_term', value: loan.term, labelYear: true },
      {
        testId: 'instalmentFreeYears',
        label: 'loanListOptions_newLoan_instalmentFreeYears',
        value: loan.instalmentFreeYears,
        labelYear: true,
      },
      { testId: 'payoutDate', label: 'loanListOptions_newLoan_payoutDate', value: loan.payoutDate },
    ];
  });

  /**
   * Reads the offer at the click, so an open drawer keeps these figures even if the input changes
   * afterwards.
   */
  protected openProductInformation(): void {
    this.overlays.showModal({
      flavor: 'drawer',
      component: ProductInformationComponent,
      componentProps: {
        newLoan: this.newLoan(),
        instalmentFreedomType: this.loanListOption()?.instalmentFreedomType,
      },
    });
  }

  /**
   * Hands over this card's injector, so the picker can resolve the services that the card sees.
   */
  protected onLaunchDrawerAccountPicker(): void {
    const { injector } = this;
    this.overlays.showModal({ flavor: 'drawer', component: LoanOptionAccountPickerComponent, injector });
  }

  /**
   * Emits nothing while no offer has been set, so the parent never receives undefined.
   */
  protected choose(): void {
    const option = this.loanListOption();
    if (option) this.loanListOptionClicked.emit(option);
  }
}
