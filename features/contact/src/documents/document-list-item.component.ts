import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RelativeDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitIcon, KitItem, KitSpinner } from '@tx-q7700/kit';
import type { InboxDocument } from './records';

/** A row in the list of documents. */
@Component({
  selector: 'contact-document-list-item',
  imports: [KitAvatar, KitBadge, KitIcon, KitItem, KitSpinner, RelativeDatePipe, TranslatePipe],
  template: `
    @let letter = document();
    <kit-item selectable (click)="documentClick.emit()">
      @if (!letter.read) {
        <kit-badge
          slot="outside"
          themeColor="primary"
          role="img"
          [attr.aria-label]="'inbox.documents.unread' | translate"
        />
      }
      <kit-avatar slot="start" size="md" themeColor="light"
        ><kit-icon [customName]="letter.icons?.[0]" name="document"
      /></kit-avatar>
      <h2 [class.kit-bold]="!letter.read">{{ letter.documentType }}</h2>
      <p>{{ letter.concerning }}</p>
      @if (letter.recipientName; as name) {
        <p>{{ name }}</p>
      }
      @if (opening()) {
        <kit-spinner slot="end" size="sm" />
      } @else if (letter.dateTime; as date) {
        <span slot="end" class="kit-text-sml">{{ date | relativeDate }}</span>
      }
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentListItemComponent {
  readonly document = input.required<InboxDocument>();
  readonly opening = input(false);
  readonly documentClick = output();
}
