import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';

/** Takes a card off the page; the press goes to the card that listens, which keeps it from counting as one on itself. */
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
    /* On dark cards, too. */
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
