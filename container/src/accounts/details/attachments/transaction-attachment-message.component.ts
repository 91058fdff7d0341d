/*
 * Shows a message in a monospaced `pre`, so that columns aligned with spaces stay aligned. The
 * `pre` is empty in the template: the message goes to the scale directive as an input, and the
 * directive's font size changes are passed on to the parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { AttachmentMessageScaleFontDirective } from './attachment-message-scale-font.directive';

/** Shows an attached text that is laid out in columns, such as an invoice. */
@Component({
  selector: 'tmq-transaction-attachment-message',
  imports: [AttachmentMessageScaleFontDirective],
  template: `<pre
    tmqAttachmentMessageScaleFont
    [message]="message()"
    (fontSizeChange)="fontSizeChange.emit($event)"
  ></pre>`,
  styles: `
    :host {
      display: block;
      padding: var(--kit-space-s) var(--kit-inset);
    }
    pre {
      margin: 0;
      overflow: hidden;
      font-family: 'Lucida Console', Monaco, monospace;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionAttachmentMessageComponent {
  readonly message = input('');
  /** In pixels. */
  readonly fontSizeChange = output<number>();
}
