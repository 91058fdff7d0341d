import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitIcon, KitProgressCircle, loadInView } from '@tx-q7700/kit';
import type { DashboardCard } from '../../contract';
import { InsightOverviewCardComponent } from '../insight-overview-card.component';
import { LivingCardAdapter } from './living-card.adapter';

/** Shows how much of his home loans the customer has repaid. */
@Component({
  selector: 'qzl-overview-card',
  imports: [AsyncPipe, InsightOverviewCardComponent, KitAvatar, KitIcon, KitProgressCircle, TranslatePipe],
  providers: [LivingCardAdapter],
  template: `
    @if (adapter.vm$ | async; as vm) {
      <tmq-insight-overview-card
        [data]="vm.data"
        [items]="vm.insightItems"
        [keyValue]="vm.amount"
        [keySubTitle]="
          (vm.showRepaidAmount
            ? 'overview.insights.livingTile_totalRepaid'
            : 'overview.insights.livingTile_paymentsPreTax'
          ) | translate
        "
        [isLoading]="vm.loading"
        [isError]="vm.isError"
        [decorationTemplate]="home"
        (cardClick)="adapter.cardClicked()"
        (retry)="adapter.fetchLoanSummary()"
      />
      <ng-template #home>
        <kit-progress-circle themeColor="success" size="md" [value]="vm.summary?.repaidRatio ?? 0">
          <kit-avatar themeColor="white"><kit-icon name="home" size="md" /></kit-avatar>
        </kit-progress-circle>
      </ng-template>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QzLivingOverviewCardComponent {
  protected readonly adapter = inject(LivingCardAdapter);
  readonly card = input<DashboardCard>();

  constructor() {
    loadInView(() => this.adapter.fetchLoanSummary());
  }
}
