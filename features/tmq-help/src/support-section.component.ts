import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitButton, KitIcon, KitItem } from '@tx-q7700/kit';

@Component({
  selector: 'app-support-section',
  imports: [KitAvatar, KitButton, KitIcon, KitItem, PhoneNumberPipe, TranslatePipe],
  template: `
    <kit-item>
      <kit-avatar slot="start" size="sm" themeColor="light"><kit-icon name="support" /></kit-avatar>
      <h2 class="kit-bold">{{ 'support.header' | translate }}</h2>
      <p>{{ 'support.body' | translate }}</p>
      <p>
        {{ name() }}
        @if (phoneNumber() | phoneNumber; as number) {
          <a class="kit-link" [href]="'tel:' + phoneNumber()">{{ number }}</a>
        }
      </p>
      <button
        slot="end"
        kitButton
        iconOnly
        attentionLevel="3"
        [title]="'support.write' | translate"
        [attr.aria-label]="'support.write' | translate"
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
  readonly phoneNumber = input('');
  readonly openContactFormClick = output<'SUPPORT'>();
  /** Never emits, because the phone number is a link. */
  readonly phoneClick = output();
}
