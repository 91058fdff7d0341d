/*
 * Lets the customer switch between two views of the payout on death: against his yearly income and
 * against his debt. The customer comes in as an input, the debt and its error from the store. The
 * chosen segment is kept apart from the shown one, because the debt view needs a debt.
 * `selectedIndex` follows from the shown category, so the segments and the content can't disagree.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitFailed, KitSectionHeader, KitSegments, type SegmentItem } from '@tx-q7700/kit';
import { RiskInsuranceActions, type RiskInsuranceCustomer, selectDebt, selectDebtError } from '../../contract';
import { RiskInsuranceTelemetryService } from '../../data';
import { DeathAccordionsComponent } from '../coverage';
import { DebtCoverageComponent } from './debt-coverage.component';
import { YearlyIncomeComponent } from './yearly-income.component';

/**
 * The values serve as segment ids and are sent as `segmentId` in telemetry, so changing one also
 * changes what is reported.
 */
enum DeathCategory {
  YEARLY_INCOME = 'YEARLY_INCOME',
  DEBT_COVERAGE = 'DEBT_COVERAGE',
}

/** The payout to the customer's family when he dies. */
@Component({
  selector: 'death-tab',
  imports: [
    DeathAccordionsComponent,
    DebtCoverageComponent,
    KitFailed,
    KitSectionHeader,
    KitSegments,
    NgTemplateOutlet,
    TranslatePipe,
    YearlyIncomeComponent,
  ],
  templateUrl: './death-tab.component.html',
  styleUrl: './tab.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeathTabComponent {
  private readonly telemetry = inject(RiskInsuranceTelemetryService);
  private readonly translate = inject(TranslateService);
  private readonly store = inject(Store);
  protected readonly debt = this.store.selectSignal(selectDebt);
  protected readonly hasDebtFailed = this.store.selectSignal(selectDebtError);

  readonly customer = input.required<RiskInsuranceCustomer>();

  /**
   * Templates see members of the class, not the enum of the module.
   */
  protected readonly category = DeathCategory;
  /**
   * False until the toggle answers, so the layout starts without graphs at the top. `toSignal` and
   * `inject` need an injection context, which a field initialiser has.
   */
  protected readonly showGraphsAtTop = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('prg.graphs-at-the-top'),
    { initialValue: false },
  );
  /**
   * `instant` translates once, when the component is created, and the texts don't follow a later
   * change of language. `translate` must be declared above, since fields are initialised in order.
   */
  protected readonly segmentItems: readonly SegmentItem[] = [
    {
      id: DeathCategory.YEARLY_INCOME,
      text: this.translate.instant('risk-insurance.death.yearly-income') as string,
    },
    {
      id: DeathCategory.DEBT_COVERAGE,
      text: this.translate.instant('risk-insurance.death.debt-coverage') as string,
    },
  ];
  /**
   * Debts are negative amounts: a sum of -500,000 is a debt, while 0 and a missing sum are not.
   */
  protected readonly hasDebt = computed(() => (this.debt()?.sum.amount ?? 0) < 0);
  /**
   * What the customer last clicked, even if there is no debt now. Keeping it means that his choice
   * comes back when a debt arrives again.
   */
  private readonly chosenCategory = signal<string>(DeathCategory.YEARLY_INCOME);
  /** The graph of the debt is only available while there is debt. */
  protected readonly selectedCategory = computed(() =>
    this.hasDebt() ? this.chosenCategory() : DeathCategory.YEARLY_INCOME,
  );
  /**
   * The position in `segmentItems`: 0 for the yearly income, 1 for the debt.
   */
  protected readonly selectedIndex = computed(() =>
    this.segmentItems.findIndex(({ id }) => id === this.selectedCategory()),
  );

  /**
   * Just sends the request. The outcome arrives through `debt` and `hasDebtFailed`.
   */
  protected loadDebt(): void {
    this.store.dispatch(RiskInsuranceActions.debtRequest());
  }

  protected onSegmentSelect({ id }: SegmentItem): void {
    this.telemetry.trackUserAction({ type: 'prg_risk_insurance_user_switched_segment', segmentId: id });
    this.chosenCategory.set(id);
  }
}
