import { ChangeDetectionStrategy, Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { BackButtonOverride, KitButton, KitLoading, KitPage, loadInView } from '@tx-q7700/kit';
import { HttpStatusCode, IncomeActions, RiskInsuranceActions, selectCustomers, selectErrorStatus } from '../contract';
import { ErrorDisplayComponent } from '../details';
import { OriginBackButton } from '../start/origin-back-button';
import { RiskInsuranceNavigationService } from '../start/risk-insurance-navigation.service';
import { selectAdvisedCustomers } from './advised-customers';
import { AdvisorFeedbackButtonComponent } from './advisor-feedback-button.component';
import { AdvisorPersonsGridComponent } from './advisor-persons-grid.component';
import { AdvisorPortalService } from './advisor-portal.service';
import { AdvisorSegmentControllerComponent } from './advisor-segment-controller.component';

/** The adviser's page: the insurance cover of one or two customers. */
@Component({
  selector: 'advisor-view',
  imports: [
    AdvisorFeedbackButtonComponent,
    AdvisorPersonsGridComponent,
    AdvisorSegmentControllerComponent,
    ErrorDisplayComponent,
    IfFeatureEnabledDirective,
    KitButton,
    KitLoading,
    KitPage,
    TranslatePipe,
  ],
  providers: [{ provide: BackButtonOverride, useClass: OriginBackButton }],
  templateUrl: './advisor-view.component.html',
  styleUrl: './advisor-view.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorViewComponent {
  private readonly portal = inject(AdvisorPortalService);
  private readonly store = inject(Store);

  protected readonly status = HttpStatusCode;
  protected readonly backButtonTarget = inject(RiskInsuranceNavigationService).backButtonTarget;
  protected readonly errorStatus = this.store.selectSignal(selectErrorStatus);
  protected readonly connecting = this.portal.connecting;

  protected readonly advisedCustomers = this.store.selectSignal(selectAdvisedCustomers);
  protected readonly chosenCustomerId = signal('');
  private readonly chosenCustomers = computed(() => {
    const all = this.advisedCustomers();
    const chosen = all.filter(({ customerId }) => customerId && customerId === this.chosenCustomerId());
    return chosen.length ? chosen : all;
  });
  /** The chosen customers, with their current incomes. */
  protected readonly customers = this.store.selectSignal(selectCustomers);

  constructor() {
    effect(() => {
      const customers = this.chosenCustomers();
      untracked(() => this.store.dispatch(RiskInsuranceActions.updateRiskInsuranceCustomers({ customers })));
    });
    loadInView(() => this.load());
  }

  protected load(): void {
    this.store.dispatch(RiskInsuranceActions.riskInsuranceRequest());
    this.store.dispatch(RiskInsuranceActions.debtRequest());
    this.store.dispatch(IncomeActions.eIncomeRequest({}));
  }

  protected openNewWindow(): void {
    void this.portal.openNewWindow();
  }
}
