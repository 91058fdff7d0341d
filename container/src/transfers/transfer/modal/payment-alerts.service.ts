import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { LinkingService, LinkType, PhoneNumberService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { ContactService } from '../../../core';
import type { ErrorStatusDetails, StatusText } from '../contract';

/** A problem that the bank reports before a payment is made. */
interface Objection {
  readonly isBlocking: boolean;
  readonly errorMessage?: string | null;
  readonly messageEnum?: string | null;
}

/** Shows the customer the problems that the bank reports about a payment. */
@Injectable({ providedIn: 'root' })
export class PaymentAlertsService {
  private readonly contact = inject(ContactService);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly linking = inject(LinkingService);
  private readonly overlays = inject(Overlays);
  private readonly phoneNumbers = inject(PhoneNumberService);
  private readonly translate = inject(TranslateService);

  /** Resolves to true if the problem isn't blocking and the customer wants to continue. */
  askAboutTransfer(objection: Objection): Promise<boolean> {
    const { errorMessage, messageEnum } = objection;
    const message = errorMessage || this.find(`transfer.validation.errors.${messageEnum}`);
    return this.ask(objection, undefined, message);
  }

  /** Resolves to true if the problem with the bill isn't blocking and the customer wants to continue. */
  askAboutBill(objection: Objection): Promise<boolean> {
    const { errorMessage, messageEnum } = objection;
    const key = `transfer-and-pay-bill.errors.${messageEnum}`;
    const [title, message] = messageEnum ? [this.find(`${key}.title`), this.find(`${key}.explainText`)] : [];
    return this.ask(objection, title, message || errorMessage);
  }

  /** Explains why a payment has failed. If the bank has a page about it, the customer can open that page. */
  async handleStatusDetails({ title, message, explainPageLink }: ErrorStatusDetails): Promise<void> {
    const isRead = await this.overlays.showAlert({
      title: this.textOf(title) || this.translateKey('transfer.validation.blocked-title'),
      message: this.textOf(message) || this.translateKey('transfer.validation.unknown'),
      okBtn: this.translateKey('transfer-and-pay-bill.completion.error.ok'),
      ...(explainPageLink && { cancelBtn: this.translateKey('transfer-and-pay-bill.completion.error.read-more') }),
    });
    if (isRead || !explainPageLink) return;
    await this.linking.open(explainPageLink, this.isPhone ? LinkType.HttpExistingFrame : LinkType.HttpNewWindow);
  }

  private async ask({ isBlocking }: Objection, title?: string, message?: string | null): Promise<boolean> {
    const isAccepted = await this.overlays.showAlert({
      title: title || this.translateKey(isBlocking ? 'transfer.validation.blocked-title' : 'transfer.validation.title'),
      message:
        message ||
        this.translateKey(isBlocking ? 'transfer.validation.unknown' : 'transfer.validation.unknown-passable'),
      okBtn: this.translateKey(isBlocking ? 'transfer.validation.accept' : 'transfer.validation.continue'),
      ...(!isBlocking && { cancelBtn: this.translateKey('transfer.validation.cancel') }),
    });
    return isAccepted && !isBlocking;
  }

  private textOf({ key, text }: StatusText): string | null | undefined {
    return (key && this.find(key)) || text;
  }

  /**
   * Returns undefined if the app has no text for the bank's code, because the code itself means nothing to the
   * customer.
   */
  private find(key: string): string | undefined {
    const text = this.translateKey(key);
    return text === key ? undefined : text;
  }

  private translateKey(key: string): string {
    const bankPhoneNumber = this.phoneNumbers.formatPhoneNumber(this.contact.phoneNumber);
    return this.translate.instant(key, { bankPhoneNumber }) as string;
  }
}
