/*
 * Renders pairs of labels and values as a description list. Each value first gets its number
 * format, prefix and suffix from the formatter pipe; the result may contain HTML, so it then goes
 * through the `markup` pipe, in that order.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import type { InsuranceDetailField } from '../core/contract';
import { InsuranceDetailFormatterPipe } from './insurance-detail-formatter.pipe';

/** A list of labels and values of a policy. */
@Component({
  selector: 'ban-insurance-detail-list',
  imports: [InsuranceDetailFormatterPipe, MarkupPipe],
  template: `
    @if (details().length > 0) {
      <dl>
        @for (detail of details(); track $index) {
          <div>
            <dt [innerHTML]="detail.label | markup"></dt>
            <dd [innerHTML]="detail | insuranceDetailFormatter | markup"></dd>
          </div>
        }
      </dl>
    }
  `,
  styles: `
    :host:empty {
      display: none;
    }
    dl {
      display: grid;
      gap: var(--kit-space-s);
      margin: 0;
    }
    div {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 var(--kit-space-m);
    }
    dd {
      margin: 0 0 0 auto;
      color: var(--kit-text-color-black);
      font-weight: var(--kit-font-weight-medium);
      font-variant-numeric: tabular-nums;
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceDetailListComponent {
  /**
   * Without entries no `dl` is rendered and the host is hidden by its `:empty` rule, so it takes
   * up no gap in a parent's grid. Entries are tracked by position because they have no id.
   */
  readonly details = input<readonly InsuranceDetailField[]>([]);
}
