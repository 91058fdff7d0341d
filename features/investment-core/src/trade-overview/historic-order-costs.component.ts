import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitExpandable, KitFailed, KitPlaceholder, KitTitle } from '@tx-q7700/kit';
import type { TradeCosts } from '../contract';
import { Loaded } from '../shell';
import { CostsService } from '../gateway';
import { CostsDetailsComponent } from './costs-details.component';
import { HistoricOrderDetailsComponent } from './historic-order-details.component';

/** The costs that the customer was shown before an earlier order. */
@Component({
  selector: 'cx3-historic-order-costs',
  imports: [
    CostsDetailsComponent,
    HistoricOrderDetailsComponent,
    KitCard,
    KitExpandable,
    KitFailed,
    KitPlaceholder,
    KitTitle,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'investment.costs.historic-details.title' | translate }}</kit-title>
    <p>{{ 'investment.costs.historic-details.introduction' | translate }}</p>
    @if (details$(); as details) {
      <kit-card>
        <kit-expandable [title]="'investment.costs.historic-details.order-details.title' | translate">
          <cx3-historic-order-details [details]="details.orderDetails" />
        </kit-expandable>
      </kit-card>
      <cx3-costs-details-panel [costs]="details" />
    } @else if (costs.hasFailed()) {
      <kit-failed
        [title]="'investment.costs.historic-details.error.title' | translate"
        [subtitle]="'investment.costs.historic-details.error.subtitle' | translate"
        (retry)="load()"
      />
    } @else {
      <kit-card><kit-placeholder /></kit-card>
    }
  `,
  styles: `
    cx3-historic-order-details {
      display: block;
      margin-inline: calc(-1 * var(--kit-inset)); /* the rows inside have their own padding */
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoricOrderCostsComponent implements OnInit {
  private readonly service = inject(CostsService);
  readonly inquiryId = input.required<string>();
  protected readonly costs = new Loaded<TradeCosts>();
  protected readonly details$ = this.costs.value;

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    this.costs.load(this.service.getCostInquiryDetails(this.inquiryId()));
  }
}
