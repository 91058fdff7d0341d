/*
 * Draws the participants of a correspondence as a row of avatars that overlap by a negative
 * margin. A computed copy of the list adds the name to each person, and the template derives the
 * stacking order from the position in that copy. With three participants the z-indexes are 3, 2
 * and 1; without them, later pictures would cover earlier ones.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AdvisorAvatarComponent } from '../../shared/advisor-avatar.component';
import type { MessageRecipient, MessageUser } from '../../shared/contract';
import { displayName } from './display-name';

/** Overlapping pictures of the participants in a correspondence. The first one is on top. */
@Component({
  selector: 'contact-message-participants',
  imports: [AdvisorAvatarComponent],
  template: `
    @for (participant of shown(); track $index) {
      <contact-advisor-avatar
        [style.z-index]="shown().length - $index"
        [isOrganization]="!!participant.org"
        [isCustomer]="!!participant.customer"
        [imageUrl]="participant.imageUrl"
        [name]="participant.displayName"
      />
    }
  `,
  styles: `
    :host {
      /* The pictures are on the page itself, not on a card, so they need another background. */
      --kit-light: var(--kit-surface);
      display: flex;
      width: 400px;
      max-width: 100%;
      height: 2.5rem;
      margin-block-end: 40px;
      padding-inline-start: 10px;
      isolation: isolate;
    }
    contact-advisor-avatar {
      position: relative;
      flex: none;
      align-self: center;
      margin-inline-start: -10px;
      box-shadow: 0 0 0 4px var(--kit-background-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageParticipantsComponent {
  readonly participants = input<readonly MessageRecipient[]>([]);
  readonly user = input<MessageUser>();

  /**
   * Depends on both inputs, so a user who is set later corrects the names. An empty list gives no
   * avatars.
   */
  protected readonly shown = computed(() =>
    this.participants().map((person) => ({ ...person, displayName: displayName(person, this.user()) })),
  );
}
