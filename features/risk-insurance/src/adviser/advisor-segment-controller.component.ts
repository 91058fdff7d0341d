import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitSegments } from '@tx-q7700/kit';
import type { RiskInsuranceCustomer } from '../contract';

/** Lets the adviser choose between both customers and one of them. */
@Component({
  selector: 'advisor-segment-controller',
  imports: [KitSegments, TranslatePipe],
  template: `
    @if (customers().length > 1) {
      <kit-segments
        [attr.aria-label]="'advisor.customers.title' | translate"
        [items]="segmentItems()"
        [selectedIndex]="selectedIndex()"
        (segmentSelect)="customerId.set($event.id)"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorSegmentControllerComponent {
  private readonly translate = inject(TranslateService);

  readonly customers = input.required<readonly RiskInsuranceCustomer[]>();
  /** The id of the chosen customer; empty for both. */
  readonly customerId = model('');

  protected readonly segmentItems = computed(() => [
    { id: '', text: this.translate.instant('advisor.customers.both') as string },
    ...this.customers().map(({ customerId = '', name = '' }) => ({ id: customerId, text: name })),
  ]);
  protected readonly selectedIndex = computed(() =>
    Math.max(
      0,
      this.segmentItems().findIndex(({ id }) => id === this.customerId()),
    ),
  );
}
