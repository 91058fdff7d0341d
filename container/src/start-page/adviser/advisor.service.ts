import { inject, Injectable } from '@angular/core';
import { id, maybe, type Read, record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { ENVIRONMENT, GatewayClient, HttpHeaderService } from '../../core/contract';
import type { Advisor, MessageRecipient } from './contract';

/** An adviser may have no id. The bank then finds the recipient of a message itself. */
const known = record<Advisor>({ id: maybe(id) as Read<string>, name: text });
/** Null for a customer without an adviser. */
const advisor: Read<Advisor | null> = (value, place) => (value ? known(value, place) : null);

@Injectable({ providedIn: 'root' })
export class AdvisorService {
  private readonly bank = inject(ENVIRONMENT).bank;
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  private readonly generalContact: Advisor = {
    id: '',
    name: this.bank.name,
    phoneNumber: { countryCode: '+45', number: this.bank.hotlinePhone },
    image: '',
    defaultImage: true,
    mailDisabled: true,
  };

  getAdvisor(): Observable<Advisor | null> {
    return this.gateway
      .get('cvx/general/advisor', { headers: this.headers.getVersionHeader('1.0') })
      .pipe(understand(advisor));
  }

  /** Returns the bank itself, for customers without an adviser. It can be called, but not written to. */
  getGeneralContact(): Advisor {
    return this.generalContact;
  }

  isOrganization(advisor?: Pick<Advisor, 'id'> | null): boolean {
    return advisor?.id?.startsWith('ORG~') ?? false;
  }

  getMessageRecipientFromAdvisor(advisor: Advisor): MessageRecipient {
    const { id, name, image, defaultImage } = advisor;
    return {
      id,
      name,
      imageUrl: defaultImage ? undefined : image,
      org: this.isOrganization(advisor),
      customer: undefined,
      employee: undefined,
    };
  }
}
