import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitButton, KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-support-section',
  imports: [KitAvatar, KitButton, KitCard, KitIcon, KitItem, KitSectionHeader, PhoneNumberPipe, TranslatePipe],
  template: `
    <kit-section-header
      [title]="'contact.support.header' | translate"
      [subtitle]="'contact.support.body' | translate"
    />
    <kit-card flat>
      <kit-item>
        <kit-avatar slot="start" themeColor="white"><kit-icon name="support" /></kit-avatar>
        <b>{{ name() }}</b>
        @if (phoneNumber() | phoneNumber; as number) {
          <p>
            <button type="button" class="kit-link kit-text-sm" (click)="phoneClick.emit()">{{ number }}</button>
          </p>
        }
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
    </kit-card>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SupportSectionComponent {
  readonly name = input('');
  readonly phoneNumber = input('');
  readonly phoneClick = output();
  readonly openContactFormClick = output<'SUPPORT'>();
}
