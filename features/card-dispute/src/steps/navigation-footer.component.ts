import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitIcon, KitNext } from '@tx-q7700/kit';

/** The "back" and "next" buttons at the bottom of the modal. */
@Component({
  selector: 'card-dispute-navigation-footer',
  imports: [KitButton, KitFooter, KitIcon, KitNext, TranslatePipe],
  template: `
    <kit-footer>
      @if (showPrevious()) {
        <button
          kitButton
          class="previous kit-back"
          size="lg"
          attentionLevel="3"
          iconOnly
          data-testid="previous"
          [disabled]="disablePrevious()"
          [attr.aria-label]="'card-dispute.navigation-footer.previous' | translate"
          (click)="clickPrevious.emit()"
        >
          <kit-icon name="arrow-back" />
        </button>
      }
      @if (showNext()) {
        <button kitButton class="next" size="lg" data-testid="next" [kitNext]="disableNext()" (next)="clickNext.emit()">
          {{ 'card-dispute.categories.btn-next' | translate }}
          <kit-icon name="arrow-more" />
        </button>
      }
    </kit-footer>
  `,
  styles: `
    .previous.kit-button.kit-button {
      flex: none;
    }
    /* Keeps both buttons in one row, even with large text. */
    .next.kit-button.kit-button {
      flex: 1 1 0;
      padding-inline: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavigationFooterComponent {
  readonly showNext = input(true, { transform: booleanAttribute });
  /**
   * True disables the button. An id names the element to show if the customer presses "next" before he has filled it
   * in.
   */
  readonly disableNext = input<boolean | string>(false);
  readonly showPrevious = input(true, { transform: booleanAttribute });
  readonly disablePrevious = input(false, { transform: booleanAttribute });
  readonly clickNext = output();
  readonly clickPrevious = output();
}
