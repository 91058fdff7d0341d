/*
 * Shows the support contact with up to two actions: calling the number and writing a message.
 * Neither is carried out here, because each button only emits an event for the parent. The row
 * itself has no click handler, so a press beside the buttons does nothing.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitButton, KitIcon, KitItem } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-support-section',
  imports: [KitAvatar, KitButton, KitIcon, KitItem, PhoneNumberPipe, TranslatePipe],
  template: `
    <kit-item>
      <kit-avatar slot="start" size="sm" themeColor="light"><kit-icon name="support" /></kit-avatar>
      <h2>{{ 'contact.support.header' | translate }}</h2>
      <p>{{ 'contact.support.body' | translate }}</p>
      <p>
        {{ name() }}
        @if (phoneNumber() | phoneNumber; as number) {
          <button type="button" class="kit-link kit-text-sm" (click)="phoneClick.emit()">{{ number }}</button>
        }
      </p>
      <button
        slot="end"
        kitButton
        iconOnly
        attentionLevel="3"
        [title]="'contact.support.write' | translate"
        [attr.aria-label]="'contact.support.write' | translate"
        (click)="openContactFormClick.emit('SUPPORT')"
      >
        <kit-icon name="write-message" />
      </button>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SupportSectionComponent {
  readonly name = input('');
  /**
   * Goes through the `phoneNumber` pipe, and the call button is drawn only if the result is
   * truthy. The button shows that result, not this raw input.
   */
  readonly phoneNumber = input('');
  /**
   * Has no payload, so the parent must use the number it passed in.
   */
  readonly phoneClick = output();
  readonly openContactFormClick = output<'SUPPORT'>();
}
