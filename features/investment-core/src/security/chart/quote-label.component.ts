import { AsyncPipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SecurityQuoteLabelPipe } from '../../charts';
import { ClickOnChildDirective, StripTagsPipe } from '../../kit';

/** Says how old the price is. A delayed one leads to the agreement on real-time prices where the customer can have it. */
@Component({
  selector: 'cx3-quote-label',
  imports: [AsyncPipe, ClickOnChildDirective, SecurityQuoteLabelPipe, StripTagsPipe],
  template: `
    @let label = time() | securityQuoteLabel: isRealTime() | async;
    @if (isRealTimePossible()) {
      <!-- eslint-disable-next-line no-restricted-syntax -- a text of the app, with its own link -->
      <span cx3ClickOnChild [innerHTML]="label" (childClicked)="realTimeQuoteClicked.emit()"></span>
    } @else {
      {{ label | stripTags }}
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuoteLabelComponent {
  readonly time = input<number>();
  readonly isRealTime = input(false, { transform: booleanAttribute });
  readonly isRealTimePossible = input(false, { transform: booleanAttribute });
  readonly realTimeQuoteClicked = output();
}
