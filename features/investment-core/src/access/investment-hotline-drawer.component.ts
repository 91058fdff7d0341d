/*
 * Loads the hotline contact and lets the customer call it. The service supplies the contact and
 * also starts the call, while `Loaded` holds the state that the template reads. Without a contact,
 * the template offers a retry in place of the call button.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitButton, KitIcon, KitLoading, KitTitle } from '@tx-q7700/kit';
import { Loaded } from '../shell';
import { FailedLoadingComponent } from '../kit';
import { InvestmentHotlineService } from './investment-hotline.service';
import type { InvestmentHotlineContact } from './trading-access-repository.service';

/** The phone number and opening hours of the investment hotline. */
@Component({
  selector: 'cx3-investment-hotline-drawer',
  imports: [
    FailedLoadingComponent,
    KitAvatar,
    KitButton,
    KitIcon,
    KitLoading,
    KitTitle,
    PhoneNumberPipe,
    TranslatePipe,
  ],
  template: `
    <kit-title>{{ 'trading-access.hotline.title' | translate }}</kit-title>
    <kit-loading inCard [loading]="contact.isLoading()">
      @if (contact.value(); as contact) {
        <div class="contact">
          <kit-avatar size="lg" themeColor="primary"><kit-icon name="support" /></kit-avatar>
          <div>
            <h2>{{ contact.name }}</h2>
            <p class="kit-muted">{{ contact.openingHours }}</p>
          </div>
          <button kitButton expand data-testid="call" (click)="callPhoneNo()">
            {{
              'trading-access.hotline.call'
                | translate: { phoneNumber: (contact.phoneNumber | phoneNumber) || contact.phoneNumber }
            }}
          </button>
        </div>
      } @else {
        <cx3-investment-failed-loading (retry)="load()" />
      }
    </kit-loading>
  `,
  styles: `
    .contact {
      display: grid;
      justify-items: center;
      gap: var(--kit-space-m);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentHotlineDrawerComponent {
  private readonly hotline = inject(InvestmentHotlineService);
  /**
   * The button shows the formatted number, or the number as received if the pipe returns nothing.
   * The call itself uses the contact's own values.
   */
  protected readonly contact = new Loaded<InvestmentHotlineContact>();

  constructor() {
    this.load();
  }

  protected load(): void {
    // The service may show a message from the bank and complete without a value. No contact
    // arrives in that case, so the drawer has no number to offer.
    this.contact.load(this.hotline.getInvestmentHotlineData());
  }

  protected callPhoneNo(): void {
    // The value is undefined until a contact has loaded, so the check is needed before the service
    // takes the country code and number from it.
    const contact = this.contact.value();
    if (contact) this.hotline.callInvestmentHotline(contact);
  }
}
