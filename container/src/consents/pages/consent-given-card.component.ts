/*
 * Shows a card with a heading, an optional date and an optional button, each fed by an input. The
 * texts input is a key prefix, to which the template adds the end of each key.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';

/** Tells since when a consent is given, in the words of its page. */
@Component({
  selector: 'tmq-consent-given-card',
  imports: [KitButton, KitCard, KitIcon, LongDatePipe, TranslatePipe],
  template: `
    <kit-card hasPadding>
      <h2>{{ texts() + '.currentPermissionGiven' | translate }}</h2>
      @if (date(); as date) {
        <p class="kit-muted">{{ date | longDate }}</p>
      }
      @if (canDelete()) {
        <button kitButton attentionLevel="3" themeColor="danger" (click)="delete.emit()">
          <kit-icon name="trash" />
          {{ texts() + '.callbackPermissionButtonText' | translate }}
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
  /** Where its texts stand in the dictionary. */
  readonly texts = input.required<string>();
  /**
   * Without a date, or with 0, the line under the heading is left out.
   */
  readonly date = input<number>();
  /**
   * Thanks to the transform, the bare attribute canDelete in a template counts as true.
   */
  readonly canDelete = input(false, { transform: booleanAttribute });
  /**
   * Only reports the click; the card itself changes nothing.
   */
  readonly delete = output();
}
