import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem } from '@tx-q7700/kit';
import { LoanDetailsWrapperComponent } from './loan-details-wrapper.component';

/** A row with the name of a figure and, if it has one, its value. */
interface LoanDetailsRow {
  readonly labelKey: string;
  readonly value?: string;
  /** Key of a text that is shown instead of `value`. */
  readonly valueKey?: string;
  /** The text of `labelKey` may contain HTML. */
  readonly hasMarkup?: boolean;
}

/** Returns rows for the figures that have a value. */
export const givenRows = (
  values: readonly (readonly [labelKey: string, value: string | null | undefined])[],
): LoanDetailsRow[] => values.flatMap(([labelKey, value]) => (value ? [{ labelKey, value }] : []));

/** One section of the loan's details page. */
@Component({
  selector: 'qzl-loan-details-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitItem, LoanDetailsWrapperComponent, TranslatePipe],
  host: { '[attr.title]': 'null' },
  template: `
    <qzl-loan-details-wrapper>
      <p role="text">{{ title() }}</p>
      <kit-card flat>
        @for (row of rows(); track row.labelKey) {
          @let label = row.labelKey | translate;
          @let value = row.valueKey ? (row.valueKey | translate) : row.value;
          @let spoken = value ? label + ' ' + value : null;
          <kit-item size="xs">
            @if (row.hasMarkup) {
              <span role="text" [attr.aria-label]="spoken" [innerHTML]="row.labelKey | translate"></span>
            } @else {
              <span role="text" [attr.aria-label]="spoken">{{ label }}</span>
            }
            @if (value) {
              <span slot="end" aria-hidden="true">{{ value }}</span>
            }
          </kit-item>
        }
      </kit-card>
    </qzl-loan-details-wrapper>
  `,
})
export class LoanDetailsRowsComponent {
  readonly title = input('');
  readonly rows = input.required<readonly LoanDetailsRow[]>();
}
