import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import type { MarketIndex } from '../contract';
import { MarketIndicesListComponent } from '../kit';

/** Lets the customer choose an index for the comparison. The index is the drawer's result. */
@Component({
  selector: 'cx3-chart-comparison-drawer',
  imports: [KitTitle, MarketIndicesListComponent, TranslatePipe],
  template: `
    <kit-title>{{ 'investment.securities.security-details.chart.settings.compare-title' | translate }}</kit-title>
    <cx3-investment-market-indices-list [selectedSecurities]="securityIds()" (marketIndexSelected)="choose($event)" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartComparisonDrawerComponent {
  private readonly modal = inject<ModalRef<MarketIndex>>(ModalRef);

  /** The ids of the securities and indices that are already in the chart. */
  readonly securityIds = input<readonly string[]>([]);

  protected choose(index: MarketIndex): void {
    if (!this.securityIds().includes(index.id)) void this.modal.close(index);
  }
}
