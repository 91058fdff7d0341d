/*
 * Turns the details of an interest reset into rows and notes, and dispatches the order when the
 * customer accepts. Computed signals derive the rows and notes from two inputs, while the ids of
 * the reset and the option are passed on unchanged. The loan's identity comes from the query
 * parameters instead. Accepting dispatches first and then closes the modal without a result, so
 * the opener learns nothing from the modal itself.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import type { Given } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFooter, KitSectionHeader, KitTitle, ModalRef } from '@tx-q7700/kit';
import { selectQueryParams } from '../../core/contract';
import { orderInterestReset } from '../base/contract';
import { LivingItemComponent } from '../base/inputs/living-item.component';
import { OrderInterestResetFacade } from '../base/stores/order-interest-reset';
import { LivingTelemetryClickDirective } from '../base/telemetry/living-telemetry-click.directive';
import type { InterestResetAgreementInfo, InterestResetDetails } from '../loan-options/contract';

/**
 * A translation key with the values for its text.
 */
interface Note {
  readonly key: string;
  readonly params?: Readonly<Record<string, string | undefined>>;
}

/** Modal with the terms that a loan will have after its next interest reset. The customer accepts them here. */
@Component({
  selector: 'qzl-interest-reset-agreement',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitFooter,
    KitSectionHeader,
    KitTitle,
    LivingItemComponent,
    LivingTelemetryClickDirective,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './interest-reset-agreement.component.html',
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
})
export class InterestResetAgreementComponent {
  private readonly modal = inject(ModalRef);
  private readonly order = inject(OrderInterestResetFacade);
  /** Read once when the modal opens, because the address may change while it is open. */
  private readonly loan = inject(Store).selectSignal(selectQueryParams)();

  /**
   * The option card fills these four inputs by name through `componentProps`, so a new name here
   * is needed there too.
   */
  readonly interestResetDetails = input<InterestResetDetails>();
  readonly interestResetAgreementInfo = input<InterestResetAgreementInfo>();
  readonly interestResetId = input<Given>('');
  readonly interestResetOptionId = input<Given>('');

  /**
   * An empty object stands in for a missing input, so that the code below can destructure without
   * checks.
   */
  protected readonly details = computed(() => this.interestResetDetails() ?? {});
  protected readonly info = computed(() => this.interestResetAgreementInfo() ?? {});

  protected readonly rows = computed(() => {
    const details = this.details();
    const { administrationMarginRate, administrationMarginRateInstalmentFreePeriod: freeRate } = details;
    // With at most one of the two rates there is a single row, and `||` takes the rate that
    // exists. If just the instalment-free rate is given, as '0,80', the single row shows '0,80';
    // if both are given, each gets its own row.
    const margins = this.showOnlyOneAdmninistrationMarginRate(details)
      ? [
          {
            key: 'administrationMargin',
            label: 'interestResetAgreement_administrationMargin',
            value: administrationMarginRate || freeRate,
          },
        ]
      : [
          {
            key: 'administrationMarginInstallment',
            label: 'interestResetAgreement_administrationMarginInstallment',
            value: administrationMarginRate,
          },
          {
            key: 'administrationMarginInstallmentFree',
            label: 'interestResetAgreement_administrationMarginInstallmentFree',
            value: freeRate,
          },
        ];
    const rows: readonly { key: string; label: string; value?: string; isYears?: boolean }[] = [
      {
        key: 'fixedRatePeriod',
        label: 'interestResetAgreement_fixedRatePeriod',
        value: details.fixedRatePeriodInYears,
        isYears: true,
      },
      {
        key: 'newInterestRateResetDate',
        label: 'interestResetAgreement_newInterestRateResetDate',
        value: details.newRateFixingDate,
      },
      { key: 'deptorRateEstimated', label: 'interestResetAgreement_deptorRateEstimated', value: details.debtorRate },
      ...margins,
      {
        key: 'plannedInstallmentFree',
        label: 'interestResetAgreement_plannedInstallmentFree',
        value: details.instalmentFreeYears,
        isYears: true,
      },
    ];
    // Drops rows without a value, such as the single margin row when neither rate is known. The
    // values are strings, so '0' is truthy and its row stays.
    return rows.filter(({ value }) => value);
  });

  /** Lists what changes in addition to the interest. What stays the same isn't mentioned. */
  protected readonly notes = computed((): readonly Note[] => {
    const { isInstalmentFree, nextRateFixingDate, newRateFixingDate, redemptionTermsChanged } = this.details();
    const { actualFirstFixedRatePeriodInYears, endOfInstalmentFreedom, paymentAtEndOfInstalmentFreePeriod } =
      this.info();
    const notes: Note[] = [];

    // The year is left out of the comparison: from 01.01.2026 to 01.01.2031 counts as no move,
    // from 01.01.2026 to 01.04.2026 does.
    const dates = {
      nextRateFixingDate: this.formatDateToDayMonth(nextRateFixingDate),
      newRateFixingDate: this.formatDateToDayMonth(newRateFixingDate),
    };
    const isMoved = dates.newRateFixingDate !== dates.nextRateFixingDate;
    // Both dates and the first period become parameters of the note, so it is left out if one is
    // missing. A missing date has become '' above and fails here.
    if (isMoved && dates.newRateFixingDate && dates.nextRateFixingDate && actualFirstFixedRatePeriodInYears)
      notes.push({
        key: 'interestResetAgreement_resetDateMoved',
        params: { ...dates, actualFirstFixedRatePeriodInYears },
      });

    // At most one of the three notes on instalment freedom is given, and the order of the cases
    // decides which. The test is `=== false` because an unknown `isInstalmentFree` must not count
    // as a loan with instalments; it falls through to the cases below.
    if (endOfInstalmentFreedom && isInstalmentFree === false && nextRateFixingDate) {
      notes.push({
        key: 'interestResetAgreement_instalmentFreedomChanges_withInstalment',
        params: { nextRateFixingDate },
      });
    } else if (endOfInstalmentFreedom && paymentAtEndOfInstalmentFreePeriod) {
      // Reached with an end date and a payment after it. For example, an end of '01.04.2030', a
      // payment of '5.000 kr.' and `isInstalmentFree` true give this note, not the next one.
      const params = { endOfInstalmentFreedom, paymentAtEndOfInstalmentFreePeriod };
      notes.push({ key: 'interestResetAgreement_instalmentFreePeriodShorterThanFixedRatePeriod', params });
    } else if (endOfInstalmentFreedom) {
      // What remains when the end is known but the payment after it isn't.
      notes.push({
        key: 'interestResetAgreement_instalmentFreedomChanges_withInstalmentFreedom',
        params: { endOfInstalmentFreedom },
      });
    }

    const margins = this.getAdministrationMarginRateParams();
    const { currentAdministrationMarginRate: current, administrationMarginRate: next } = margins;
    // The rates are compared as they are written, and a rate missing on either side gives no note.
    // '0,60' followed by '0,75' gives one; '0,60' twice doesn't.
    if (current && next && current !== next) {
      // The same test as for the rows, so that the note and the rows agree on whether there are
      // one or two margins.
      const key = this.showOnlyOneAdmninistrationMarginRate(this.details())
        ? 'interestResetAgreement_administrationMarginRate_one_margin'
        : 'interestResetAgreement_administrationMarginRate_two_margins';
      notes.push({ key, params: margins });
    }
    // Both `true` and `false` give a note, each with its own key; an unknown value gives none.
    if (typeof redemptionTermsChanged === 'boolean') {
      notes.push({
        key: redemptionTermsChanged
          ? 'interestResetAgreement_redemtionTermsChanged'
          : 'interestResetAgreement_redemtionTermsNoChange',
      });
    }
    return notes;
  });

  /** Returns "dd.MM" of "dd.MM.yyyy". */
  protected formatDateToDayMonth(text: string | undefined): string {
    // '01.04.2026' gives '01.04'. A text of five characters or fewer gives '', which the notes
    // treat as a missing date.
    return text && text.length > 5 ? text.slice(0, 5) : '';
  }

  /** Returns the number in "every 5. year"; empty for every year. */
  protected formatFixedRatePeriodInYears({ fixedRatePeriodInYears }: InterestResetDetails): string {
    // '5' gives '5. ' with a space at the end, so that the next word can follow directly. A
    // missing period counts as '1' and gives ''.
    return (fixedRatePeriodInYears ?? '1') === '1' ? '' : `${fixedRatePeriodInYears}. `;
  }

  /**
   * Also true when neither rate is known.
   */
  protected showOnlyOneAdmninistrationMarginRate(details: InterestResetDetails): boolean {
    return !details.administrationMarginRate || !details.administrationMarginRateInstalmentFreePeriod;
  }

  /**
   * Puts the rate that will apply into `administrationMarginRate`: for an instalment-free loan
   * that is the instalment-free rate, otherwise the ordinary one. The notes use the result both to
   * find a change and as parameters of the text.
   */
  protected getAdministrationMarginRateParams() {
    const { isInstalmentFree, administrationMarginRate, administrationMarginRateInstalmentFreePeriod } = this.details();
    return {
      currentAdministrationMarginRate: this.info().currentAdministrationMarginRate,
      administrationMarginRateInstalmentFreePeriod,
      administrationMarginRate: isInstalmentFree
        ? administrationMarginRateInstalmentFreePeriod
        : administrationMarginRate,
    };
  }

  /** Sends the order. The page behind the modal shows the outcome. */
  protected onContinue(): void {
    // The casts check nothing, so the modal must be opened from a page whose address has both of
    // these query parameters.
    const { propertyNo, documentId } = this.loan;
    this.order.dispatch(
      orderInterestReset({
        propertyNo: propertyNo as string,
        documentId: documentId as string,
        interestResetId: this.interestResetId(),
        interestResetOptionId: this.interestResetOptionId(),
        nextRateFixingDate: this.details().nextRateFixingDate,
      }),
    );
    // Closes right after the dispatch, without waiting for the outcome of the order.
    void this.modal.close();
  }
}
