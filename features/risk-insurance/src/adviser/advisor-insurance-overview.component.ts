import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  type Amount,
  AmountPipe,
  AmountService,
  DateOnlyPipe,
  IfFeatureEnabledDirective,
} from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitCard, KitIcon, KitSectionHeader } from '@tx-q7700/kit';
import { type Income, type Insurance, type RiskInsuranceCustomer, selectCustomers } from '../contract';
import { IncomeFormComponent } from './income-form.component';

/** The labour market contribution, as a share of the income before tax. */
const AM_CONTRIBUTION = 0.08;

/** The rows of the table, from top to bottom. */
const ROWS: readonly { id: string; text: string; icon?: string; customIcon?: string }[] = [
  { id: 'income', text: 'advisor.insurance-overview.income', icon: 'salary' },
  {
    id: 'loss-of-wage-earning-capacity',
    text: 'advisor.insurance-overview.loss-of-wage-earning-capacity',
    icon: 'incapacity',
  },
  { id: 'death', text: 'advisor.insurance-overview.death', icon: 'life' },
  { id: 'critical-illness', text: 'advisor.insurance-overview.critical-illness', icon: 'illness' },
  { id: 'health-insurance', text: 'advisor.insurance-overview.health-insurance', customIcon: 'apple' },
  { id: 'child-insurance', text: 'advisor.insurance-overview.child-insurance', customIcon: 'redcross' },
];

/** The main figures about one or two customers, for the adviser's meeting with them. */
@Component({
  selector: 'advisor-insurance-overview',
  imports: [
    AmountPipe,
    DateOnlyPipe,
    IfFeatureEnabledDirective,
    IncomeFormComponent,
    KitAvatar,
    KitCard,
    KitIcon,
    KitSectionHeader,
    TranslatePipe,
  ],
  templateUrl: './advisor-insurance-overview.component.html',
  styleUrl: './advisor-insurance-overview.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorInsuranceOverviewComponent {
  private readonly amounts = inject(AmountService);
  private readonly translate = inject(TranslateService);

  protected readonly rows = ROWS;
  /** Shown if the bank says neither yes nor no. */
  protected readonly unknown = '–';
  protected readonly customers = inject(Store).selectSignal(selectCustomers);
  /** Yearly incomes in kroner, by customer id. */
  protected readonly customerIncome = computed(
    () => new Map(this.customers().map(({ customerId, income }) => [customerId, income?.yearlyIncome])),
  );

  protected hasInsuranceIncludedInSum(insurances: readonly Insurance[]): boolean {
    return insurances.some(({ includedInSum }) => includedInSum !== false);
  }

  /** Says how much less money a customer has each month if he can't work. */
  protected getDecreaseInIncomeText(income: Income | undefined, monthlyAmount: Amount | undefined): string {
    if (!income || !monthlyAmount) return '';
    const change = this.calculateChangeInIncome(income.monthlyIncome, monthlyAmount.amount);
    return change > 0
      ? this.buildDecreaseInIncomeText(change, 'DKK')
      : this.text('advisor.insurance-overview.too-much-coverage-in-relation-to-income');
  }

  private calculateChangeInIncome(monthlyIncome: number, amount: number): number {
    const change = (1 - AM_CONTRIBUTION) * monthlyIncome - amount;
    // Rounds to the øre: floating-point errors could make equal amounts differ.
    return Math.round(change * 100) / 100;
  }

  private buildDecreaseInIncomeText(amount: number, currencyCode: string): string {
    const decrease = this.amounts.formatAmount({ amount, currencyCode }, 'showCurrencySymbol', '', '1.0-0');
    return `${this.text('advisor.insurance-overview.decrease-in-income-each-month')} ${decrease}`;
  }

  protected getYearlyIncomeComparedToGrossDeathPayoutText({ income, deathCoverage }: RiskInsuranceCustomer): string {
    if (!income || !(income.yearlyIncome > 0)) return '';
    return this.buildYearlyIncomeComparedToPayoutText(deathCoverage.summedAmount.amount / income.yearlyIncome);
  }

  private buildYearlyIncomeComparedToPayoutText(ratio: number): string {
    if (ratio < 1) return this.text('advisor.insurance-overview.less-than-one-year-of-income');
    return `${this.text('advisor.insurance-overview.corresponding-to')} ${Math.floor(ratio)} ${this.text('advisor.insurance-overview.times-yearly-income')}`;
  }

  private text(name: string): string {
    return this.translate.instant(name) as string;
  }
}
