/*
 * Shows one option for the next interest reset as a slide, and opens the modals that belong to it.
 * The option's details become rows, and `canOrder` tells whether the option can be ordered at all.
 * Ordering isn't done here: `continue` hands the parts of the option to the agreement modal, which
 * dispatches the order. Whether the content is rendered depends on the positions of this slide and
 * the active one.
 */
import { ChangeDetectionStrategy, Component, computed, inject, Injector, input, linkedSignal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitButton, KitCard, KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { ProductInformationComponent } from '../additional-loan/product-information.component';
import { LivingItemComponent } from '../base/inputs/living-item.component';
import { PreRenderService } from '../base/inputs/pre-render.service';
import { LOOK_AHEAD } from '../base/option-card';
import { LivingTelemetryClickDirective } from '../base/telemetry/living-telemetry-click.directive';
import type { InterestResetOption, LoanForRefinance, NewLoan } from '../loan-options/contract';
import { InterestResetAgreementComponent } from './interest-reset-agreement.component';
import { OptionHeadingComponent } from './option-heading.component';

/** Card with terms that the present loan can have after its next interest reset. */
@Component({
  selector: 'qzl-interest-reset-option',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitSectionHeader,
    LivingItemComponent,
    LivingTelemetryClickDirective,
    OptionHeadingComponent,
    TranslatePipe,
  ],
  providers: [PreRenderService],
  templateUrl: './interest-reset-option-card.component.html',
  styleUrl: '../base/option-card.css',
})
export class InterestResetOptionCardComponent {
  /**
   * Given to the agreement modal, so that it resolves its dependencies from the place of this
   * card.
   */
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly preRender = inject(PreRenderService);
  private readonly translate = inject(TranslateService);

  readonly slideIndex = input(0);
  readonly activeSlideIndex = input(0);
  readonly loanForRefinance = input<LoanForRefinance>();
  readonly interestResetOption = input<InterestResetOption>();

  /**
   * Follows both slide indexes, but unlike a `computed` it can also be set directly. Such a value
   * lasts until one of the indexes changes.
   */
  protected readonly shouldRender = linkedSignal(() =>
    this.preRender.preRender(this.activeSlideIndex(), this.slideIndex(), LOOK_AHEAD),
  );
  /** The bank uses these terms automatically, so there is nothing to order. */
  protected readonly isNext = computed(() => this.interestResetOption()?.nextInterestReset === true);
  /**
   * Both ids are needed for an order. They are compared with `undefined` instead of being tested
   * for truthiness, so that an id of 0 would still count. Without an option, both are undefined
   * and the result is false.
   */
  protected readonly canOrder = computed(() => {
    const { interestResetId, interestResetOptionId } = this.interestResetOption() ?? {};
    return !this.isNext() && interestResetId !== undefined && interestResetOptionId !== undefined;
  });
  protected readonly rows = computed(() => {
    const details = this.interestResetOption()?.interestResetDetails;
    // No details means no rows, not a list of empty ones.
    if (!details) return [];
    const { administrationMarginRate, administrationMarginRateInstalmentFreePeriod } = details;
    // Two rows when both margins are given, with the instalment-free one first; otherwise one row
    // with the margin that exists. With '0,60' as the ordinary margin and no other, the mixed row
    // shows '0,60'. With neither, its value is undefined and the filter below removes it.
    const margins =
      administrationMarginRate && administrationMarginRateInstalmentFreePeriod
        ? [
            {
              key: 'administrationMarginRateInstalmentFreePeriod',
              label: 'interestResetDetails_administrationMarginRateInstalmentFreePeriod',
              value: administrationMarginRateInstalmentFreePeriod,
            },
            {
              key: 'administrationMarginRate',
              label: 'interestResetDetails_administrationMarginRate',
              value: administrationMarginRate,
            },
          ]
        : [
            {
              key: 'administrationMarginRate_mixed',
              label: 'interestResetDetails_administrationMarginRate_mixed',
              value: administrationMarginRate || administrationMarginRateInstalmentFreePeriod,
            },
          ];
    // The order here is the order of the rows. Since a value is text, the flag for a fixed payment
    // becomes a word when it is set, and undefined when it isn't.
    const rows: readonly { key: string; label: string; value?: string; isYears?: boolean }[] = [
      { key: 'debtorRate', label: 'interestResetDetails_debtorRate', value: details.debtorRate },
      {
        key: 'fixedRatePeriod',
        label: 'interestResetDetails_fixedRatePeriod',
        value: details.fixedRatePeriodInYears,
        isYears: true,
      },
      {
        key: 'instalmentFreeYears',
        label: 'interestResetDetails_instalmentFreeYears',
        value: details.instalmentFreeYears,
        isYears: true,
      },
      {
        key: 'fixedMonthlyPayment',
        label: 'interestResetDetails_fixedMonthlyPayment',
        value: details.fixedPayment ? this.yes() : undefined,
      },
      ...margins,
      {
        key: 'monthlyPaymentsBeforeTaxAtEndOfInstalmentFreePeriod',
        label: 'interestResetDetails_monthlyPaymentsBeforeTaxAtEndOfInstalmentFreePeriod',
        value: details.monthlyPaymentsBeforeTaxAtEndOfInstalmentFreePeriod,
      },
    ];
    // Removes each row whose value is missing, which is how a payment that isn't fixed disappears.
    return rows.filter(({ value }) => value);
  });

  protected openProductInformation(): void {
    const { name: longLoanName, instalmentFreedomType } = this.interestResetOption() ?? {};
    // The drawer takes a `NewLoan`, so the option's name is passed as `longLoanName`. The rate is
    // marked as variable for each option shown by this card, and no figures are passed.
    const newLoan: NewLoan = { longLoanName, interestRateVariable: true };
    this.overlays.showModal({
      flavor: 'drawer',
      component: ProductInformationComponent,
      componentProps: { newLoan, instalmentFreedomType },
    });
  }

  protected continue(): void {
    // The names must match the inputs of the agreement modal, because they are passed on as its
    // properties.
    const { interestResetDetails, interestResetAgreementInfo, interestResetId, interestResetOptionId } =
      this.interestResetOption() ?? {};
    this.overlays.showModal({
      component: InterestResetAgreementComponent,
      componentProps: { interestResetDetails, interestResetAgreementInfo, interestResetId, interestResetOptionId },
      injector: this.injector,
    });
  }

  /**
   * `instant` doesn't wait: if the translations aren't loaded when the rows are computed, it
   * returns the key instead of the word.
   */
  private yes(): string {
    return this.translate.instant('living_yes') as string;
  }
}
