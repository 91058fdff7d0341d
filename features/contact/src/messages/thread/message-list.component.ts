/*
 * Shows the messages of one correspondence as cards, with the sender's avatar, the text and the
 * files. A computed copy of the messages adds two names for the sender, and the template draws
 * from that copy. A click on a file loads nothing here: it emits the file with the id of its
 * message, and the parent answers through `openingId`. The spinner appears at the row whose
 * combined id equals that input.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { RelativeDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitCard, KitIcon, KitItem, KitSpinner } from '@tx-q7700/kit';
import { AdvisorAvatarComponent } from '../../shared/advisor-avatar.component';
import type { CorrespondenceMessage, MessageAttachment, MessageUser } from '../../shared/contract';
import { displayName, fullName } from './display-name';
import { MessageContentComponent } from './message-content.component';

/**
 * The message id travels along because the key of an attachment is unique only within its message.
 */
interface AttachmentToOpen {
  readonly attachment: MessageAttachment;
  readonly messageId: string;
}

/** The id of an attachment, which is unique among all messages. */
export const attachmentId = (messageId: string, key: string) => `${messageId}/${key}`;

/** The messages of a correspondence, each with its files. */
@Component({
  selector: 'contact-message-list',
  imports: [
    AdvisorAvatarComponent,
    KitAvatar,
    KitCard,
    KitIcon,
    KitItem,
    KitSpinner,
    MessageContentComponent,
    RelativeDatePipe,
  ],
  template: `
    @for (message of shown(); track message.id) {
      <kit-card>
        <kit-item>
          <contact-advisor-avatar
            slot="start"
            overlay
            size="sm"
            [isOrganization]="!!message.poster?.org"
            [isCustomer]="!!message.poster?.customer"
            [imageUrl]="message.poster?.imageUrl"
            [name]="message.displayName"
          />
          <h2>{{ message.title }}</h2>
          @if (message.dateTime; as time) {
            <span slot="end" class="kit-text-sml">{{ time.epochMilli | relativeDate }}</span>
          }
        </kit-item>
        <contact-message-content [content]="message.content" />
        @for (attachment of message.attachments; track attachment.key) {
          <kit-item
            selectable
            size="sm"
            data-testid="attachment"
            (click)="openAttachment.emit({ attachment, messageId: message.id })"
          >
            <kit-avatar slot="start" size="xs" themeColor="light">
              <kit-icon [customName]="isPicture(attachment.name) ? 'image' : 'pdf'" />
            </kit-avatar>
            <p class="name">{{ attachment.name }}</p>
            @if (openingId() === attachmentId(message.id, attachment.key)) {
              <kit-spinner slot="end" size="sm" />
            }
          </kit-item>
        }
      </kit-card>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
      margin-block-end: 24px;
    }
    contact-message-content {
      padding-block-start: 0;
    }
    .name {
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageListComponent {
  readonly messages = input<readonly CorrespondenceMessage[]>([]);
  readonly user = input<MessageUser>();
  /** The id of the attachment that is being loaded. */
  readonly openingId = input<string>();
  readonly openAttachment = output<AttachmentToOpen>();

  /**
   * A template can reach only members of its class, so the imported function is repeated here.
   */
  protected readonly attachmentId = attachmentId;
  /**
   * Decides the icon from the end of the name, ignoring case: `scan.JPG` gets the image icon, but
   * `photo.png.pdf` gets the one for PDF. So does any ending that is not in this list, or a name
   * without one.
   */
  protected readonly isPicture = (name: string) => /\.(bmp|gif|hei[cf]|jpe?g|png|webp)$/i.test(name);
  /**
   * Runs again when the messages or the user change, so names stay right if the user arrives
   * later. The spread makes new objects, and the input stays unchanged.
   */
  protected readonly shown = computed(() =>
    this.messages().map((message) => ({
      ...message,
      displayName: displayName(message.poster, this.user()),
      title: fullName(message.poster, this.user()),
    })),
  );
}
