import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';

/**
 * Removes a card from the page. Emits the click, so that the card can stop it: otherwise it would also open the card.
 */
@Component({
  selector: 'tmq-hide-button',
  imports: [KitButton, KitIcon, TranslatePipe],
  template: `
    @let name = 'overview.card.hide' | translate;
    <button
      kitButton
      attentionLevel="4"
      size="sm"
      iconOnly
      data-testid="dismiss-button"
      [title]="name"
      [attr.aria-label]="name"
      (click)="hide.emit($event)"
    >
      <kit-icon name="close" />
    </button>
  `,
  styles: `
    /* Visible on dark cards as well. */
    :host button {
      --button-back-on: color-mix(in srgb, currentColor 12%, transparent);
      color: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HideButtonComponent {
  readonly hide = output<Event>();
}
