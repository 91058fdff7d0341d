/*
 * Draws the button as a picture that contains its own text, so the language selects a whole image
 * and the translated `alt` gives the button its accessible name. The parent decides through inputs
 * whether the button is present and enabled, and gets an event for a click. The component itself
 * adds nothing to the wallet.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitButton } from '@tx-q7700/kit';
import { addToGooglePayPictures } from './pictures';

/** The official button of Google Pay, in the customer's language. */
@Component({
  selector: 'app-google-pay-button',
  imports: [KitButton, TranslatePipe],
  template: `
    @if (revealButton()) {
      <div>
        <button
          kitButton
          attentionLevel="4"
          data-testid="add-to-google-pay"
          [disabled]="buttonDisabled()"
          (click)="addToGooglePayButtonClicked.emit()"
        >
          <img
            width="153"
            height="48"
            [src]="picture()"
            [alt]="'google-pay.add-to-google-pay-button-text' | translate"
          />
        </button>
      </div>
    }
  `,
  styles: `
    div {
      height: 56px;
      display: flex;
      align-items: center;
      justify-content: center;
    }
    button {
      height: auto;
      min-height: 0;
      padding: 0;
      border: 0;
      background: none;
    }
    img {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GooglePayButtonComponent {
  private readonly translate = inject(TranslateService);

  /**
   * `booleanAttribute` lets a bare attribute count as true, while the string "false" counts as
   * false.
   */
  readonly buttonDisabled = input(false, { transform: booleanAttribute });
  readonly revealButton = input(false, { transform: booleanAttribute });
  readonly addToGooglePayButtonClicked = output<void>();

  /**
   * Follows changes of the language because `currentLang` is a signal. Only the exact code "da"
   * selects the Danish picture; "sv", for example, gets the English one.
   */
  protected readonly picture = computed(
    () => addToGooglePayPictures[this.translate.currentLang() === 'da' ? 'da' : 'en'],
  );
}
