/*
 * Reads campaigns and their backgrounds from the gateway, and sends back the state a campaign has
 * reached. Lists go through a reader that copes with two forms of answer, and through
 * EarlyAnswers, so that the card can use a request made right after the login. Single campaigns,
 * backgrounds and changes go directly to the gateway.
 */
import { inject, Injectable } from '@angular/core';
import { id, list, type Read, record, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { EarlyAnswers } from '../../../core';
import { GatewayClient, HttpHeaderService } from '../../../core/contract';
import type { Campaign, CampaignBackground, ContextEnum, StateEnum } from './campaign';

const PATH = 'cvx/general/customer-communication';
/**
 * Names a reader only for id, on which the reports and the comparison of campaigns depend. Other
 * fields are optional or compared with known values where they are used.
 */
const known = list(record<Campaign>({ id }));
/** The bank sends the list itself, or an object that contains it. */
const campaigns: Read<readonly Campaign[]> = (answer, place) =>
  known(Array.isArray(answer) ? answer : Object.values(answer ?? {}).find(Array.isArray), place);

/** Loads the bank's short messages to this customer, and saves what he has done with them. */
@Injectable({ providedIn: 'root' })
export class CustomerCommunicationService {
  private readonly early = inject(EarlyAnswers);
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('4.0', 'json');

  getCampaign(campaignId: string): Observable<Campaign> {
    return this.gateway.get(`${PATH}/campaigns/{campaignId}`, { headers: this.headers, pathParams: { campaignId } });
  }

  getCampaigns(context: ContextEnum): Observable<readonly Campaign[]> {
    const address = `${PATH}/campaigns`;
    const request = this.gateway.get(address, { headers: this.headers, params: { context } });
    // The context is part of the key, as in '.../campaigns FORSIDE', so that lists for different
    // places aren't mixed up. Both callers must build the same key, which they do by calling this
    // method.
    return this.early.reuse(`${address} ${context}`, request.pipe(understand(campaigns)));
  }

  getBackgroundData(backgroundId: string): Observable<CampaignBackground> {
    return this.gateway.get(`${PATH}/backgrounds/{backgroundId}`, {
      headers: this.headers,
      pathParams: { backgroundId },
    });
  }

  /**
   * Sends only the fields in changes, so the rest of the campaign isn't part of the request.
   */
  patchCampaigns(campaignId: string, changes: { readonly state?: StateEnum }): Observable<unknown> {
    return this.gateway.patch(`${PATH}/campaigns/{campaignId}`, changes, {
      headers: this.headers,
      pathParams: { campaignId },
    });
  }

  updateCampaignState(campaignId: string, state: StateEnum): Observable<unknown> {
    return this.patchCampaigns(campaignId, { state });
  }
}
