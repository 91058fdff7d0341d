import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, input } from '@angular/core';
import type { Observable } from 'rxjs';
import type { InvestmentClassification } from '../contract';
import type { InvestmentHomeService } from '../gateway';

/** What the bank's own products learn of the page that they stand in. */
interface QzPortalData {
  selectedClassification: InvestmentClassification | null;
  pageEnter$: Observable<number>;
  pageLeave$: Observable<number>;
  pullToRefresh$: Observable<number>;
}

export const qzPortalDataOf = (
  { pageEnter$, pageLeave$, pullToRefresh$ }: InvestmentHomeService,
  selectedClassification: InvestmentClassification | null,
): QzPortalData => ({
  selectedClassification,
  pageEnter$: pageEnter$.asObservable(),
  pageLeave$: pageLeave$.asObservable(),
  pullToRefresh$: pullToRefresh$.asObservable(),
});

/** The container's part of the investment home; takes no room while it shows nothing. */
@Component({
  selector: 'cx3-investment-portal',
  template: `<tmq-portal-wrapper name="qzInvestment" [data]="data()" />`,
  styles: `
    :host:not(:has(tmq-portal-wrapper section)) {
      display: none;
    }
  `,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentPortalComponent {
  readonly data = input.required<QzPortalData>();
}
