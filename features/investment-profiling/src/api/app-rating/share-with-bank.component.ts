/*
 * Shows a question with two buttons and turns the click into a boolean for the parent. It keeps no
 * state, so neither button is marked as chosen and a second click emits again.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitButton } from '@tx-q7700/kit';
import type { AppRatingProps } from './app-rating-config';

/** Asks whether the bank may see the customer's answers. */
@Component({
  selector: 'tmq-oip-share-with-bank',
  imports: [KitButton],
  template: `
    @let texts = config().shareWithBankConfiguration;
    <p class="kit-center">{{ texts?.description }}</p>
    <div class="buttons">
      <button kitButton type="button" id="share-yes" attentionLevel="2" (click)="buttonClicked.emit(true)">
        {{ texts?.yesButtonText }}
      </button>
      <button kitButton type="button" id="share-no" attentionLevel="2" (click)="buttonClicked.emit(false)">
        {{ texts?.noButtonText }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
    p {
      margin: 0;
      white-space: pre-line;
    }
    .buttons {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareWithBankComponent {
  /**
   * The texts are read with `?.`, so a configuration without this section leaves the labels blank
   * but the buttons still work.
   */
  readonly config = input<AppRatingProps>({});
  /**
   * False is a real answer, so a parent must tell it apart from undefined, which would mean no
   * answer yet.
   */
  readonly buttonClicked = output<boolean>();
}
