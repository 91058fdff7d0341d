/*
 * Shows one message text beside an information icon in a card.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitCard, KitIcon, KitItem } from '@tx-q7700/kit';

/** A message from the partner about a loan. */
@Component({
  selector: 'app-information-message',
  imports: [KitCard, KitIcon, KitItem],
  template: `
    <kit-card>
      <kit-item>
        <kit-icon slot="start" name="information-decoration" />
        <p>{{ informationMessage() }}</p>
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InformationMessageComponent {
  /**
   * Displayed as it is, without translation, so the caller passes the finished text and not a key.
   */
  readonly informationMessage = input('');
}
