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
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import { type Observable, of, switchMap } from 'rxjs';
import type { MessageRecipient } from '../shared/contract';

export interface Advisor {
  readonly id?: Given;
  readonly name?: string;
  readonly image?: string;
  /** True if `image` is only a default picture. */
  readonly defaultImage?: boolean;
  /** True if the customer can't write to this adviser. */
  readonly mailDisabled?: boolean;
}

const advisor = record<Advisor>({ id: maybe(given), mailDisabled: maybe(yesOrNo) });
const recipient = record<MessageRecipient>({ id: given });
/** Selects the bank itself from the possible recipients, or the first one if there is no organisation. */
const bank: Read<MessageRecipient> = (value, place) => {
  const all = list(recipient)(value, place);
  return recipient(all.find(({ org }) => org) ?? all[0], place);
};

/** Finds the recipient of the customer's messages. */
@Injectable({ providedIn: 'root' })
export class AdvisorService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly options = { headers: inject(HttpHeaderService).getVersionHeader('1.0') };

  /** Returns the customer's adviser, or the bank if he has none or can't write to him. */
  getMessageRecipient(): Observable<MessageRecipient> {
    return this.getAdvisor().pipe(
      switchMap((advisor) =>
        advisor && !advisor.mailDisabled
          ? of(this.getMessageRecipientFromAdvisor(advisor))
          : this.gateway.get('cvx/general/inbox/recipients', this.options).pipe(understand(bank)),
      ),
    );
  }

  /** Returns null if the customer has no adviser. */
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
