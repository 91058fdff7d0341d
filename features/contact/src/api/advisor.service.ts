import { inject, Injectable } from '@angular/core';
import {
  type Given,
  given,
  HttpHeaderService,
  list,
  maybe,
  ParameterizedBffClient,
  type Read,
  record,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { type Observable, of, switchMap } from 'rxjs';
import type { MessageRecipient } from '../shared/contract';

export interface Advisor {
  readonly id?: Given;
  readonly name?: string;
  readonly image?: string;
  /** The adviser has no picture of his own. */
  readonly defaultImage?: boolean;
}

const advisor = record<Advisor>({ id: maybe(given) });
const recipient = record<MessageRecipient>({ id: given });
/** Of all whom the customer may write to, the bank itself rather than a person. */
const bank: Read<MessageRecipient> = (value, place) => {
  const all = list(recipient)(value, place);
  return recipient(all.find(({ org }) => org) ?? all[0], place);
};

/** Whom the customer writes to. */
@Injectable({ providedIn: 'root' })
export class AdvisorService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly options = { headers: inject(HttpHeaderService).getVersionHeader('1.0') };

  /** The customer's adviser, or the bank for who has none. */
  getMessageRecipient(): Observable<MessageRecipient> {
    return this.getAdvisor().pipe(
      switchMap((advisor) =>
        advisor
          ? of(this.getMessageRecipientFromAdvisor(advisor))
          : this.gateway.get('cvx/general/inbox/recipients', this.options).pipe(understand(bank)),
      ),
    );
  }

  /** Null for who has none. */
  getAdvisor(): Observable<Advisor | null> {
    return this.gateway
      .get('cvx/general/advisor', this.options)
      .pipe(understand((value, place) => (value ? advisor(value, place) : null)));
  }

  isOrganization({ id }: Advisor): boolean {
    return `${id}`.startsWith('ORG~');
  }

  getMessageRecipientFromAdvisor(advisor: Advisor): MessageRecipient {
    const { id, name, image, defaultImage } = advisor;
    return { id, name, imageUrl: defaultImage ? undefined : image, org: this.isOrganization(advisor) };
  }
}
