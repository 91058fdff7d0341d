import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  LOCALE_ID,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonRadioGroup, IonToggle, Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, formatMonth, KEYBOARD_PLUGIN } from '@tx-q7700/corvelle-sdk';
import {
  AmountInputComponent,
  KitButton,
  KitCard,
  KitFooter,
  KitIcon,
  KitItem,
  KitOption,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import { BudgetAmountSign, BudgetPlanActions, type BudgetPlanManualVM, BudgetRuleFrequency } from '../contract';

const STEP = 10;

/** The customer sets the amount of a month, and may repeat it in those after it. */
@Component({
  selector: 'tmq-budget-plan-manuel-amount',
  imports: [
    AmountInputComponent,
    AmountPipe,
    IonRadioGroup,
    IonToggle,
    KitButton,
    KitCard,
    KitFooter,
    KitIcon,
    KitItem,
    KitOption,
    KitTitle,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './budget-plan-manual-amount.component.html',
  styles: `
    tmq-select-amount {
      justify-self: center;
    }
    .ok {
      margin-inline-start: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetPlanManualAmountComponent implements OnInit {
  private readonly locale = inject(LOCALE_ID);
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);
  private readonly field = viewChild.required(AmountInputComponent);

  readonly budgetPlanManualVM = input.required<BudgetPlanManualVM>();

  protected readonly form = new FormGroup({ amount: new FormControl(0, { nonNullable: true }) });
  /** Once a year is never again within the twelve months. */
  protected readonly frequency = signal(BudgetRuleFrequency.ANNUALLY);
  protected readonly never = BudgetRuleFrequency.ANNUALLY;
  protected readonly monthly = BudgetRuleFrequency.MONTHLY;
  protected readonly frequencies = [
    { value: BudgetRuleFrequency.MONTHLY, text: 'micro.transactions.budget.plan-categories.manual-amount.monthly' },
    { value: BudgetRuleFrequency.BIMONTHLY, text: 'micro.transactions.budget.plan-categories.manual-amount.bimonthly' },
    { value: BudgetRuleFrequency.QUARTERLY, text: 'micro.transactions.budget.plan-categories.manual-amount.quarterly' },
    {
      value: BudgetRuleFrequency.BIANNUALLY,
      text: 'micro.transactions.budget.plan-categories.manual-amount.biannually',
    },
  ];

  protected readonly title = computed(() => {
    const { year, month } = this.budgetPlanManualVM();
    return formatMonth(new Date(year, month - 1), this.locale);
  });
  protected readonly currency = computed(() => {
    const { currencyCode } = this.budgetPlanManualVM().budgetValue;
    return currencyCode && currencyCode !== 'DKK' ? currencyCode : 'kr.';
  });
  protected readonly lastYear = computed(() => {
    const { spendValue, categoryTypeSign } = this.budgetPlanManualVM();
    const { amount } = spendValue;
    const isUsual = amount === 0 || Math.sign(amount) === Number(categoryTypeSign);
    return { sign: isUsual ? '' : amount < 0 ? '-' : '+', amount: Math.abs(amount) };
  });

  constructor() {
    const platform = inject(Platform);
    if (platform.is('hybrid') && platform.is('ios'))
      void inject(KEYBOARD_PLUGIN)
        .setAccessoryBarVisible({ isVisible: false })
        .catch(() => undefined);
    afterNextRender(() => void this.modal.presented.then(() => this.field().setFocus()));
  }

  ngOnInit(): void {
    this.form.setValue({ amount: Math.abs(this.budgetPlanManualVM().budgetValue.amount) });
  }

  /** To the next whole ten. */
  protected add(): void {
    this.changeBy(STEP);
  }

  protected remove(): void {
    this.changeBy(-STEP);
  }

  protected async confirm(): Promise<void> {
    const { budgetId, categoryId, categoryTypeSign, year, month } = this.budgetPlanManualVM();
    const { amount } = this.form.getRawValue();
    const value = categoryTypeSign === BudgetAmountSign.negative && amount ? -amount : amount;
    const rule = { year, month, frequency: this.frequency(), value };
    await this.modal.close();
    this.store.dispatch(BudgetPlanActions.addBudgetRules({ budgetId, categoryId, rule }));
  }

  private changeBy(step: number): void {
    this.field().setFocus();
    const { amount } = this.form.getRawValue();
    if (step > 0 || amount > 0) this.form.setValue({ amount: Math.floor(amount / step) * step + step });
  }
}
