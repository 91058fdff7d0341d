import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitButton, KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';

@Component({
  selector: 'app-support-section',
  imports: [KitAvatar, KitButton, KitCard, KitIcon, KitItem, KitSectionHeader, PhoneNumberPipe, TranslatePipe],
  template: `
    <kit-section-header [title]="'support.header' | translate" [subtitle]="'support.body' | translate" />
    <kit-card flat>
      <kit-item>
        <kit-avatar slot="start" themeColor="white"><kit-icon name="support" /></kit-avatar>
        <b>{{ name() }}</b>
        @if (phoneNumber() | phoneNumber; as number) {
          <p>
            <a class="kit-link" [href]="'tel:' + phoneNumber()">{{ number }}</a>
          </p>
        }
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
  readonly openContactFormClick = output<'SUPPORT'>();
  /** The number is a link of its own, so that nothing comes here. */
  readonly phoneClick = output();
}
