import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  ApiAcquisitionService,
  LinkingService,
  LinkType,
  OpsTogglingService,
  PhoneNumberPipe,
  PressService,
} from '@tx-q7700/corvelle-sdk';
import { CONTACT_INFO_API, type ContactFormOptions, CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitCard, KitPage, KitSectionHeader } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { FeedbackSectionComponent } from './feedback-section.component';
import { SupportSectionComponent } from './support-section.component';

/** The help page: leads to answers, and to the bank's hotline and contact forms. */
@Component({
  selector: 'app-help-page',
  imports: [
    KitCard,
    FeedbackSectionComponent,
    KitPage,
    KitSectionHeader,
    PhoneNumberPipe,
    SupportSectionComponent,
    TranslatePipe,
  ],
  templateUrl: './help.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HelpPage {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly linking = inject(LinkingService);
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly presses = inject(PressService);
  private readonly contactInfo = this.apis.getApiSync(CONTACT_INFO_API);
  private isOpening = false;

  protected readonly hotlineName = this.contactInfo.getHotlineName();
  protected readonly hotlinePhone = this.contactInfo.getHotlinePhone();

  protected openFaq(): void {
    void this.linking.open(this.contactInfo.getMobilbankFaqUrl(), LinkType.HttpAddress);
  }

  protected async openContactForm(type: ContactFormOptions['type']): Promise<void> {
    if (this.isOpening) return;
    this.isOpening = true;
    try {
      if (type === 'FEEDBACK') {
        const { blocking } = await firstValueFrom(this.opsToggles.checkWithModal({ featureKey: 'tmq.feedback' }));
        if (blocking) return;
      }
      const messages = await this.presses.unlessCustomerLeft(this.apis.getApi(CORRESPONDENCE_MODAL_API));
      await messages?.openContactFormModal({ type });
    } finally {
      this.isOpening = false;
    }
  }
}
