/*
 * Shows a category with its chart, its months and the rule for their amounts, and opens the modals
 * that change them. The streams of `RuleController` become signals for the template, while the
 * handlers call its `actions`. A modal only returns a choice; this page decides whether it is
 * saved. The switch is the exception to plain data binding: an effect writes the saved value to
 * its element.
 */
import { afterRenderEffect, ChangeDetectionStrategy, Component, ElementRef, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonToggle } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import {
  KitAvatar,
  KitCard,
  KitExpandable,
  KitFormField,
  KitIcon,
  KitInput,
  KitItem,
  KitPage,
  KitSectionHeader,
  Overlays,
} from '@tx-q7700/kit';
import { combineLatest, map } from 'rxjs';
import { ExpectedMonthsComponent } from '../categories/expected-months.component';
import {
  budgetAddress,
  BudgetRouteParam,
  CalculationBasis,
  CategoryItemPath,
  CategoryType,
  transactionsAddress,
} from '../contract';
import { MonthsChartComponent } from '../group/months-chart.component';
import { OpenedBudget } from '../group/opened-budget';
import { OpenedBudgetComponent } from '../group/opened-budget.component';
import { AmountSign, type ManualAmountResult } from './manual-amount';
import { ManuelAmountComponent } from './manuel-amount.component';
import { type CalculationBasics, type MonthEntry, RuleController } from './rule.controller';
import {
  BASIS_TEXTS,
  type ChosenCalculation,
  SelectCalculationRuleComponent,
} from './select-calculation-rule.component';

/** The page of a category, with its months and the rule for their amounts. */
@Component({
  selector: 'app-rule-details',
  imports: [
    AmountPipe,
    ExpectedMonthsComponent,
    IonToggle,
    KitAvatar,
    KitCard,
    KitExpandable,
    KitFormField,
    KitIcon,
    KitInput,
    KitItem,
    KitPage,
    KitSectionHeader,
    MonthsChartComponent,
    OpenedBudgetComponent,
    TranslatePipe,
  ],
  providers: [OpenedBudget, RuleController],
  styleUrl: './rule.page.css',
  templateUrl: './rule.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RuleDetailsPageComponent {
  protected readonly ruleController = inject(RuleController);
  /**
   * The same instance that `RuleController` reads, because this component provides both. They live
   * as long as the page.
   */
  private readonly opened = inject(OpenedBudget);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);

  /**
   * Reads the host element instead of the component, so that `checked` can be set on it directly.
   * It is undefined until the switch has been rendered.
   */
  private readonly automaticSwitch = viewChild<unknown, ElementRef<HTMLIonToggleElement>>('automatic', {
    read: ElementRef,
  });
  /**
   * Undefined until the category has first been emitted, so handlers that use it with `!` may only
   * run after that.
   */
  private readonly category = toSignal(this.ruleController.category$);
  protected readonly header = toSignal(this.ruleController.header$);
  protected readonly chart = toSignal(this.ruleController.chart$);
  protected readonly selectedMonth = toSignal(this.ruleController.selectedMonth$, { initialValue: 0 });
  protected readonly calculationBasics = toSignal(this.ruleController.calculationBasics$);
  protected readonly isEntriesVisible = toSignal(this.ruleController.isEntriesVisible$, { initialValue: false });
  /**
   * Emits once both streams have a value, so the template gets the rule and the entries together.
   */
  protected readonly showAmountDisclosure$ = combineLatest([
    this.ruleController.calculationBasics$,
    this.ruleController.entries$,
  ]).pipe(map(([{ isAutomatic }, entries]) => ({ isAutomatic, entries })));
  protected readonly disclosure = toSignal(this.showAmountDisclosure$);
  protected readonly basisTexts = BASIS_TEXTS;
  /**
   * Computed once, when the page is created, from the ids that `OpenedBudget` has at that time.
   */
  protected readonly backHref = `${budgetAddress(this.opened.id)}/${this.opened.categoryGroupId}/${CategoryItemPath.categories}`;

  constructor() {
    // Sets the switch to the saved value after each answer. If the change has failed, the switch moves back.
    afterRenderEffect(() => {
      // Both signals are read before the condition, so the effect tracks both and runs again when
      // either changes.
      const basics = this.calculationBasics();
      const automaticSwitch = this.automaticSwitch();
      // A template binding would not do: after a refused change its value is still true, so
      // Angular would not write it again over the switch that the customer has moved.
      if (basics && automaticSwitch) automaticSwitch.nativeElement.checked = basics.isAutomatic;
    });
  }

  protected onToggleAutomaticRule(isOn: boolean): void {
    // Without an argument, the last automatic period is used again.
    if (isOn) this.ruleController.actions.automaticChosen();
    else this.ruleController.actions.manualChosen(this.category()!);
  }

  protected async showCalculationRuleModal({ currentCalculation }: CalculationBasics): Promise<void> {
    // MANUAL is left out because the switch chooses it. While the amounts are manual, no option is
    // selected.
    const calculationBasis = Object.values(CalculationBasis)
      .filter((basis) => basis !== CalculationBasis.MANUAL)
      .map((basis) => ({ calculationBasis: basis, selected: basis === currentCalculation }));
    const chosen = await this.overlays.showModal<ChosenCalculation>({
      component: SelectCalculationRuleComponent,
      componentProps: { calculationBasis },
    }).closed;
    // Nothing is saved if the modal closes without a result or the customer picks the period that
    // was already selected.
    if (chosen?.hasChanged) this.ruleController.actions.automaticChosen(chosen.calculationBasics);
  }

  protected onTransactionsSelected(): void {
    const queryParams = { [BudgetRouteParam.categoryIds]: this.opened.categoryId };
    void this.router.navigate([transactionsAddress(this.opened.id)], { queryParams });
  }

  protected onSelectShowEntries(): void {
    this.ruleController.actions.showEntriesChanged();
  }

  protected async onEditEntries(selectedIndex: number, { amount: budgetValue }: MonthEntry): Promise<void> {
    // Read before the modal opens. The amounts that come back are matched by position, so they
    // must be applied to the same items, even if a newer category has arrived meanwhile.
    const category = this.category()!;
    const { budgetItems, spendItems, model } = category;
    const { month, year } = budgetItems[selectedIndex];
    const isExpense = model.categoryType === CategoryType.Expenses;
    // The actual amount is found by the number of the month alone, and NaN marks a month without
    // one.
    const amounts = await this.overlays.showModal<ManualAmountResult[]>({
      component: ManuelAmountComponent,
      componentProps: {
        categoryTypeSign: isExpense ? AmountSign.negative : AmountSign.positive,
        selectedIndex,
        budgetValue,
        entryData: budgetItems.map((item) => ({ monthIndex: item.month, amount: item.budgetValue })),
        year,
        month,
        spendValue: spendItems.find((item) => item.month === month)?.spendValue ?? { amount: NaN },
      },
    }).closed;
    // The result covers all months, not just the edited one. Without a result, nothing is saved.
    if (amounts) this.ruleController.actions.manualChosen(category, amounts);
  }
}
