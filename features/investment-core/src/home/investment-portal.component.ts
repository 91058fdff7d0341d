import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, input } from '@angular/core';
import type { Observable } from 'rxjs';
import type { InvestmentClassification } from '../contract';
import type { InvestmentHomeService } from '../gateway';

/** The data that the bank's own products get from the page in which they are embedded. */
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

/** Shows the container's part of the investment home. Takes up no space while it is empty. */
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
