import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFlag, type ThemeColor } from '@tx-q7700/kit';

const COLORS: Readonly<Record<string, ThemeColor | undefined>> = {
  ACTIVATE: 'warning',
  ACTIVE: 'success',
  BLOCKED: 'danger',
  CARDUSAGESTOPPED: 'danger',
  NEWCARDSENT: 'success',
  ORDERED: 'success',
  PINBLOCKED: 'danger',
};

/** The state that a card is in; a state without a name shows nothing. */
@Component({
  selector: 'tmq-card-status',
  imports: [KitFlag, TranslatePipe],
  template: `
    @if (color(); as color) {
      <kit-flag [themeColor]="color">{{ 'card-details.status.card-status-' + cardStatus() | translate }}</kit-flag>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardStatusComponent {
  readonly cardStatus = input<string>();
  protected readonly color = computed(() => COLORS[this.cardStatus() ?? '']);
}
