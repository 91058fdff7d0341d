/*
 * Turns the status of a card into a coloured flag with a translated text. The input is looked up
 * in STATES, and the template shows a flag only if there is an entry, so an unknown or missing
 * status leaves the component empty.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFlag, type ThemeColor } from '@tx-q7700/kit';

/**
 * The status is an ordinary string, so the type admits undefined and makes the code that reads an
 * entry deal with unknown ones.
 */
const STATES: Readonly<Record<string, { color: ThemeColor; text: string } | undefined>> = {
  ACTIVATE: { color: 'warning', text: 'card-details.status.card-status-ACTIVATE' },
  ACTIVE: { color: 'success', text: 'card-details.status.card-status-ACTIVE' },
  BLOCKED: { color: 'danger', text: 'card-details.status.card-status-BLOCKED' },
  CARDUSAGESTOPPED: { color: 'danger', text: 'card-details.status.card-status-CARDUSAGESTOPPED' },
  NEWCARDSENT: { color: 'success', text: 'card-details.status.card-status-NEWCARDSENT' },
  ORDERED: { color: 'success', text: 'card-details.status.card-status-ORDERED' },
  PINBLOCKED: { color: 'danger', text: 'card-details.status.card-status-PINBLOCKED' },
};

/** Shows the state of a card, or nothing if the state has no name. */
@Component({
  selector: 'tmq-card-status',
  imports: [KitFlag, TranslatePipe],
  template: `
    @if (state(); as state) {
      <kit-flag [themeColor]="state.color">{{ state.text | translate }}</kit-flag>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardStatusComponent {
  readonly cardStatus = input<string>();
  protected readonly state = computed(() => STATES[this.cardStatus() ?? '']);
}
