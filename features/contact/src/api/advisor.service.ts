import { inject, Injectable } from '@angular/core';
import {
  type Given,
  given,
  HttpHeaderService,
  maybe,
  ParameterizedBffClient,
  record,
  understand,
} from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { MessageRecipient } from '../shared/contract';

export interface Advisor {
  readonly id?: Given;
  readonly name?: string;
  readonly image?: string;
  /** The adviser has no picture of his own. */
  readonly defaultImage?: boolean;
}

const advisor = record<Advisor>({ id: maybe(given) });

/** Whom the customer writes to. */
@Injectable({ providedIn: 'root' })
export class AdvisorService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getAdvisor(): Observable<Advisor> {
    return this.gateway
      .get('cvx/general/advisor', { headers: this.headers.getVersionHeader('1.0') })
      .pipe(understand(advisor));
  }

  isOrganization({ id }: Advisor): boolean {
    return `${id}`.startsWith('ORG~');
  }

  getMessageRecipientFromAdvisor(advisor: Advisor): MessageRecipient {
    const { id, name, image, defaultImage } = advisor;
    return { id, name, imageUrl: defaultImage ? undefined : image, org: this.isOrganization(advisor) };
  }
}
