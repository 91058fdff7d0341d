import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';

/** Shows that a consent has been given, and since when. */
@Component({
  selector: 'tmq-consent-given-card',
  host: { '[attr.title]': 'null' },
  imports: [KitButton, KitCard, KitIcon, LongDatePipe],
  template: `
    <kit-card hasPadding>
      <h2>{{ title() }}</h2>
      @if (date(); as date) {
        <p class="kit-muted">{{ date | longDate }}</p>
      }
      @if (deleteText()) {
        <button kitButton attentionLevel="3" themeColor="danger" (click)="delete.emit()">
          <kit-icon name="trash" />
          {{ deleteText() }}
        </button>
      }
    </kit-card>
  `,
  styles: `
    button {
      margin-top: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsentGivenCardComponent {
  readonly title = input.required<string>();
  readonly date = input<number | string | Date>();
  /** The text of the delete button. If it is empty, there is no button. */
  readonly deleteText = input('');
  readonly delete = output();
}
