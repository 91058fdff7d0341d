import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitItem } from '@tx-q7700/kit';

/** A row of an account statement. */
export interface StatementEntry {
  /** A translation key. */
  title: string;
  /** The formatted value. */
  value: string;
}

/** A row with a label and a value. `item` can be used instead of `title` and `value`. */
@Component({
  selector: 'account-statement-default-item',
  imports: [KitItem, TranslatePipe],
  host: { '[attr.title]': 'null' },
  template: `
    @let heading = item()?.title ?? title();
    @let shownValue = item()?.value ?? value();
    <kit-item>
      @if (heading) {
        <h3 [class.kit-bold]="titleIsBold()">{{ heading | translate }}</h3>
      }
      @if (subtitle()) {
        <p>{{ subtitle() | translate }}</p>
      }
      <div slot="end">
        @if (shownValue) {
          <span class="kit-amount">{{ shownValue }}</span>
        }
        @if (subvalue()) {
          <p class="kit-amount">{{ subvalue() }}</p>
        }
      </div>
    </kit-item>
    <ng-content />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountStatementDefaultItemComponent {
  /** A translation key, like `subtitle`. */
  readonly title = input('');
  readonly titleIsBold = input(false, { transform: booleanAttribute });
  readonly subtitle = input('');
  readonly value = input('');
  readonly subvalue = input('');
  readonly item = input<StatementEntry>();
}
