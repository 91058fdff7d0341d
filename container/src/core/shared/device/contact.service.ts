import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  ApiAcquisitionService,
  DEVICE_PLUGIN,
  LinkingService,
  LinkType,
  REPLAY_ID_API_ID,
} from '@tx-q7700/corvelle-sdk';
import { firstValueFrom } from 'rxjs';
import { APP_VERSION, ENVIRONMENT } from '../../app-state/contract';
import { EmailAppService } from './email-app.service';

const FEEDBACK = {
  subject: 'contact.support.email.feedback.subject',
  body: 'contact.support.email.feedback.body',
};
const SUPPORT = {
  subject: 'contact.support.email.support.subject',
  body: 'contact.support.email.support.body',
};

/** Lets the customer call the bank or write to it. */
@Injectable({ providedIn: 'root' })
export class ContactService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly appVersion = inject(APP_VERSION).app;
  private readonly bank = inject(ENVIRONMENT).bank;
  private readonly device = inject(DEVICE_PLUGIN);
  private readonly emailApp = inject(EmailAppService);
  private readonly linking = inject(LinkingService);
  private readonly translate = inject(TranslateService);

  readonly countryCode = '+45';
  readonly name = this.bank.hotlineName;
  readonly email = this.bank.hotlineEmail;
  readonly feedbackEmail = this.bank.feedbackEmail;
  /** The bank's phone number. Like all phone numbers here it has no country code. */
  readonly phoneNumber = this.bank.hotlinePhone;
  readonly supportPhone = this.bank.supportPhone;
  readonly blockUnblockPhoneNumber = this.bank.resources.paymentCards.blockUnblockPhone;
  readonly appName = this.bank.appName;

  openPhone(): void {
    this.call(this.phoneNumber);
  }

  openSupport(): void {
    this.call(this.supportPhone);
  }

  openPhoneCardBlockUnblock(): void {
    this.call(this.blockUnblockPhoneNumber);
  }

  openFeedbackEmail(): Promise<void> {
    return this.openEmail(true);
  }

  openHotlineEmail(): Promise<void> {
    return this.openEmail(false);
  }

  /**
   * The e-mail contains the phone's model and the app's version. An e-mail to support also contains the ids for the
   * bank's logs.
   */
  async openEmail(feedback: boolean): Promise<void> {
    const { model, operatingSystem, osVersion } = await this.device.getInfo();
    const { subject, body } = feedback ? FEEDBACK : SUPPORT;
    const texts: Record<string, string> = await firstValueFrom(
      this.translate.get([subject, body], {
        appName: this.appName,
        device: model,
        os: operatingSystem,
        osVersion,
        appVersion: this.appVersion,
        replayID: feedback ? '' : this.apis.getApiSync(REPLAY_ID_API_ID).getReplayHistory().join(':'),
      }),
    );
    const recipient = feedback ? this.feedbackEmail : this.email;
    this.emailApp.openDeviceEmailApp(recipient, texts[subject], texts[body]);
  }

  private call(phoneNumber: string): void {
    void this.linking.open(this.countryCode + phoneNumber, LinkType.Phonenumber);
  }
}
