/*
 * Lets the customer edit a copy of the filter and hands it back on confirmation. The copy follows
 * the filterConfig input until it is changed here, and the computed values for the page are
 * derived from it. Loan type, term and disbursement date are each chosen in a further drawer,
 * whose answer is merged into the copy. Nothing outside sees the changes before confirm closes the
 * drawer, and confirm also tells whether the calculation would differ.
 */
import { AsyncPipe, DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitFooter,
  KitItem,
  KitSectionHeader,
  KitTitle,
  type ModalConfig,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import type { InstalmentFreedomType } from '../base/contract';
import { type DisbursementDates, type FilterConfiguration, LoanType, type LoanTypeChoice } from './contract';
import { DEFAULT_TERM, toCalculationFilter } from './filter';
import { LoanDisbursementDateSelectorComponent, toBankDay } from './loan-disbursement-date-selector.component';
import { LoanTypeDrawerComponent } from './loan-type-drawer.component';
import { ProductSelectionGuidePipe } from './product-selection-guide.pipe';
import { TermsDrawerComponent } from './terms-drawer.component';

const DA_DATE_FORMAT = 'dd.MM.yyyy';
/** The terms that the customer can choose, in years. */
const TERMS = [10, 15, 20, 25, 30];

/** Filter drawer, opened with `FilterProps`. Closes with the `FilterConfiguration` that the customer has confirmed. */
@Component({
  selector: 'qzl-loan-options-filter-drawer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AsyncPipe,
    DatePipe,
    IonCheckbox,
    KitButton,
    KitCard,
    KitFooter,
    KitItem,
    KitSectionHeader,
    KitTitle,
    ProductSelectionGuidePipe,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './loan-options-filter-drawer.component.html',
  styles: `
    section,
    fieldset {
      display: grid;
      gap: var(--kit-space-xs);
      margin: 0;
      padding: 0;
      border: 0;
    }
    legend {
      padding: 0 0 var(--kit-space-xs);
    }
  `,
})
export class LoanOptionsFilterDrawerComponent {
  private readonly modal = inject<ModalRef<FilterConfiguration>>(ModalRef);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  readonly currentTerm = input<number>();
  readonly defaultTerm = input(DEFAULT_TERM);
  readonly filterConfig = input.required<FilterConfiguration>();
  readonly defaultFilterConfig = input.required<FilterConfiguration>();
  /** Only set for an additional loan. */
  readonly disbursementDates = input<DisbursementDates>();

  /** The filter with the changes that the customer has made in this drawer. */
  protected readonly config = linkedSignal(() => this.filterConfig());
  protected readonly dateFormat = DA_DATE_FORMAT;
  protected readonly loanType = computed(() => this.config().loanType?.type ?? LoanType.MostProducts);
  protected readonly term = computed(() => this.config().term ?? this.defaultTerm());
  /** Shows only the periods that at least one calculated loan has. */
  protected readonly periods = computed(() => {
    // A period without the isMissing flag counts as occurring, so all are shown before the first
    // result. If every period is flagged as missing, all are shown as well, since an empty list
    // would leave nothing to choose. A period that has never been touched counts as selected.
    const all = this.config().instalmentFreedom.instalmentFreeOptions;
    const occurring = all.filter(({ isMissing }) => !isMissing);
    return (occurring.length ? occurring : all).map((period) => ({ ...period, selected: period.selected ?? true }));
  });
  protected readonly firstDate = computed(() => {
    const dates = this.disbursementDates();
    return dates && toBankDay(dates.minDate);
  });
  /**
   * Without a chosen day this falls back to the first possible one, which makes isAsSoonAsPossible
   * true. The same holds when there are neither dates nor a choice, as both sides are then
   * undefined.
   */
  protected readonly disbursementDate = computed(() => {
    const chosen = this.config().selectedDisbursementDate;
    return chosen ? toBankDay(chosen) : this.firstDate();
  });
  protected readonly isAsSoonAsPossible = computed(() => this.disbursementDate() === this.firstDate());

  protected async openLoanTypeDrawer(): Promise<void> {
    const { adviceResult } = this.config().loanType ?? {};
    const loanType = await this.ask<LoanTypeChoice>({
      component: LoanTypeDrawerComponent,
      componentProps: { selectedLoanType: this.loanType(), adviceResult },
    });
    if (loanType) this.change({ loanType });
  }

  protected async openTermsDrawer(): Promise<void> {
    // The present term and the selected one need not be among the fixed terms, so they are added
    // and the Set removes repeats. A present term of 24 gives 10, 15, 20, 24, 25, 30. The sort
    // needs the comparison, since the default order is by text.
    const years = [...new Set([...TERMS, this.currentTerm() ?? this.defaultTerm(), this.term()])];
    const terms = years
      .sort((a, b) => a - b)
      .map((term) => ({
        term,
        text: this.translate.instant('filter_years', { years: term }) as string,
        isSelected: term === this.term(),
        isCurrent: term === this.currentTerm(),
      }));
    const chosen = await this.ask<(typeof terms)[number]>({ component: TermsDrawerComponent, componentProps: terms });
    if (chosen) this.change({ term: chosen.term });
  }

  protected async openDisbursementDateSelector(): Promise<void> {
    const selectedDisbursementDate = await this.ask<string>({
      component: LoanDisbursementDateSelectorComponent,
      componentProps: { ...this.disbursementDates(), selectedDate: this.disbursementDate() },
    });
    if (selectedDisbursementDate) this.change({ selectedDisbursementDate });
  }

  /** Periods that aren't shown are selected only if all the shown ones are. */
  protected updateInstalmentFreeYears(type: InstalmentFreedomType, isChosen: boolean): void {
    // With NONE and TEN shown and FIVE hidden, clearing TEN leaves wantsAll false, so FIVE is
    // cleared too. Selecting TEN again makes it true and brings FIVE back. Otherwise a hidden
    // period could stay in the calculation without the customer seeing it.
    const shown = new Map(this.periods().map((period) => [period.type, period.selected]));
    shown.set(type, isChosen);
    const wantsAll = [...shown.values()].every(Boolean);
    const { instalmentFreedom } = this.config();
    this.change({
      instalmentFreedom: {
        ...instalmentFreedom,
        instalmentFreeOptions: instalmentFreedom.instalmentFreeOptions.map((option) => ({
          ...option,
          selected: shown.get(option.type) ?? wantsAll,
        })),
      },
    });
  }

  protected reset(): void {
    // Replaces the copy and leaves the drawer open. The customer still has to confirm, and the
    // comparison there is with the filter that was passed in, not with the default.
    this.config.set(this.defaultFilterConfig());
  }

  protected confirm(): void {
    // Compares what the calculation would receive, not the whole filter. If no term was set and
    // the default is 24, choosing 24 still counts as unchanged. The other choices are returned in
    // either case, so the caller can apply them without a new calculation.
    const toText = (config: FilterConfiguration) => JSON.stringify(toCalculationFilter(config, this.defaultTerm()));
    const isUnchanged = toText(this.config()) === toText(this.filterConfig());
    void this.modal.close({ ...this.config(), isUnchanged });
  }

  private change(changes: Partial<FilterConfiguration>): void {
    this.config.update((config) => ({ ...config, ...changes }));
  }

  /**
   * Resolves with undefined if the drawer closes without an answer. The callers check for that and
   * then leave the filter as it was.
   */
  private ask<T>(config: ModalConfig): Promise<T | undefined> {
    return this.overlays.showModal<T>({ flavor: 'drawer', ...config }).closed;
  }
}
