/*
 * Builds the label from the time and the real-time flag with an asynchronous pipe and inserts it
 * as HTML. The link is part of that HTML, so it can't have a click handler of its own here. The
 * directive on the surrounding element reports the click instead.
 */
import { AsyncPipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SecurityQuoteLabelPipe } from '../../charts';
import { ClickOnChildDirective } from '../../kit';

/** The time of a quote. A delayed quote has a link to the agreement on real-time prices. */
@Component({
  selector: 'cx3-quote-label',
  imports: [AsyncPipe, ClickOnChildDirective, SecurityQuoteLabelPipe],
  template: `
    @let label = time() | securityQuoteLabel: isRealTime() | async;
    <!-- eslint-disable-next-line no-restricted-syntax -- a text of the app, with its own link -->
    <span cx3ClickOnChild [innerHTML]="label" (childClicked)="realTimeQuoteClicked.emit()"></span>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuoteLabelComponent {
  /**
   * May be undefined, and is then handed to the pipe as it is.
   */
  readonly time = input<number>();
  readonly isRealTime = input(false, { transform: booleanAttribute });
  readonly realTimeQuoteClicked = output();
}
