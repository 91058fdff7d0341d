/*
 * Lists the documents attached to a transaction as selectable rows and passes a clicked link to
 * the parent, without opening the document itself.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';
import type { AttachmentLink } from '../../requests/transactions-endpoints';

/** The documents of a transaction. */
@Component({
  selector: 'tmq-transaction-attachment-links',
  imports: [KitAvatar, KitIcon, KitItem],
  template: `
    @for (link of links(); track $index) {
      <kit-item selectable (click)="attachmentLinkClicked.emit(link)">
        <kit-avatar slot="start" size="sm" themeColor="light"><kit-icon name="pdf" /></kit-avatar>
        {{ link.description }}
      </kit-item>
    }
  `,
  styles: `
    /* No divider above the first item: the element above ends with its own. */
    kit-item:first-child::before {
      content: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionAttachmentLinksComponent {
  /**
   * Empty by default, so no rows appear until the parent passes links. Rows are tracked by index,
   * so links need no unique field and equal descriptions do no harm.
   */
  readonly links = input<readonly AttachmentLink[]>([]);
  readonly attachmentLinkClicked = output<AttachmentLink>();
}
