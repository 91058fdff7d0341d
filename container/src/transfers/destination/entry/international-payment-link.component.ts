import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, KitTitle } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../../core/contract';

/** Says where payments abroad are made: in this app's web version, or in the bank's older one. */
@Component({
  selector: 'tmq-international-payment-link',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    @let key = 'international-payment.' + channel();
    <kit-title>{{ key + '.title' | translate }}</kit-title>
    <p>{{ key + '.description.information' | translate }}</p>
    @if (channel() === 'link-old-netbank') {
      <div>
        <button kitButton data-testid="old-netbank" (click)="openNetbank()">
          {{ key + '.description.link' | translate }}<kit-icon name="external-link" />
        </button>
      </div>
      <p class="kit-muted">{{ key + '.description.sub-information' | translate }}</p>
    }
  `,
})
export class InternationalPaymentLinkComponent {
  private readonly linking = inject(LinkingService);
  private readonly netbankUrl = inject(ENVIRONMENT).oldNetbankUrl;

  readonly channel = input.required<'link-web' | 'link-old-netbank'>();

  protected openNetbank(): void {
    void this.linking.open(this.netbankUrl);
  }
}
