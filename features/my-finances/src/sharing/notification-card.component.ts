/*
 * Draws a header, paragraphs and up to two buttons from its inputs alone. A click is passed to the
 * parent as an output without a value. The card has no access to the store and doesn't close
 * itself, so the parent has to remove it by changing its own condition.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitButton, KitCard } from '@tx-q7700/kit';

/** A notice about sharing, with up to two buttons. */
@Component({
  selector: 'my-finances-notification-card',
  imports: [KitButton, KitCard],
  template: `
    <kit-card hasPadding>
      <h2 id="notification-header" class="kit-bold">{{ header() }}</h2>
      @for (message of messages(); track message) {
        <p [id]="'notification-message-' + $index">{{ message }}</p>
      }
      <div class="buttons">
        @if (secondaryButtonText(); as text) {
          <button
            kitButton
            size="sm"
            attentionLevel="3"
            id="notification-secondary-button"
            (click)="secondaryButtonClicked.emit()"
          >
            {{ text }}
          </button>
        }
        @if (primaryButtonText(); as text) {
          <button
            kitButton
            size="sm"
            attentionLevel="2"
            id="notification-primary-button"
            (click)="primaryButtonClicked.emit()"
          >
            {{ text }}
          </button>
        }
      </div>
    </kit-card>
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: 16px;
    }
    p {
      margin-top: 4px;
    }
    .buttons {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: 8px;
      margin-top: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationCardComponent {
  readonly header = input('');
  /**
   * Each text is also the key by which its paragraph is tracked, so the texts of one card should
   * differ. The position determines the paragraph's id, starting with 'notification-message-0'.
   */
  readonly messages = input<readonly string[]>([]);
  /**
   * Without a text, or with an empty one, the button isn't rendered and its output can't fire.
   */
  readonly secondaryButtonText = input<string>();
  readonly primaryButtonText = input<string>();
  readonly secondaryButtonClicked = output<void>();
  readonly primaryButtonClicked = output<void>();
}
