/*
 * Shows key and value pairs from a stream as a definition list inside a card. The async pipe
 * subscribes once for the whole template, and the length check hides the card and its heading
 * alike for null, undefined and an empty list.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { DetailRow } from '../contract';

/** More details of a recurring payment, if there are any. */
@Component({
  selector: 'tmq-recurring-payments-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AsyncPipe, KitCard, KitSectionHeader, TranslatePipe],
  template: `
    @let items = items$() | async;
    @if (items?.length) {
      @if (showHeader()) {
        <kit-section-header [title]="'recurring-payments.details.header' | translate" />
      }
      <kit-card>
        <div class="kit-key-values">
          <dl data-spec="details">
            @for (item of items; track $index) {
              <div class="kit-key-value">
                <dt class="kit-bold">{{ item.key }}</dt>
                <dd>{{ item.value }}</dd>
              </div>
            }
          </dl>
        </div>
      </kit-card>
    }
  `,
})
export class RecurringPaymentsDetailsComponent {
  /**
   * Rows are tracked by index, so two rows may have the same key.
   */
  readonly items$ = input.required<Observable<readonly DetailRow[] | null | undefined>>();
  /**
   * Set to false where the page needs no heading of its own above the card.
   */
  readonly showHeader = input(true);
}
