import { HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, id, maybe, ParameterizedBffClient, record, understand } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { defer, map, type Observable, timeout } from 'rxjs';
import type {
  AccountProfileInfo,
  EsgAnswers,
  FlowModule,
  FlowNavigation,
  InvestmentProfileDetails,
  InvestmentProfilesOverview,
  ProductBinding,
  ProductBindingChoice,
  ProfileActivation,
  SavedAnswer,
} from '../contract';
import {
  accountProfile,
  activation,
  flowModule,
  flowNavigation,
  productBinding,
  profileDetails,
  profilesOverview,
} from './answers';
import { urls } from './urls';

/** The timeout of read requests, in milliseconds. Some buttons block the page while they wait. */
const READ_MS = 30_000;

/** Sends the requests about investment profiles and their questions. Each observable emits one answer or fails. */
@Injectable({ providedIn: 'root' })
export class InvestmentProfilingService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly baseUrl = inject(STATIC_MODULE_PROPS).baseUrl;
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1');

  getProfiles(): Observable<InvestmentProfilesOverview> {
    return this.get(urls.profiles).pipe(understand(profilesOverview));
  }

  getInvestmentProfileDetails(investmentProfileId: string): Observable<InvestmentProfileDetails> {
    return this.get(urls.profile, { investmentProfileId }).pipe(understand(profileDetails));
  }

  /** Emits undefined if the account has no profile. */
  getProfileInfoFromAccountId(accountId: string): Observable<AccountProfileInfo | undefined> {
    return this.get(urls.accountProfile, { accountId }).pipe(understand(accountProfile));
  }

  /** Emits the id of the new profile. */
  createCompositeInvestmentProfile(): Observable<string> {
    return this.post(urls.profiles).pipe(
      understand(record<{ investmentProfileId: string }>({ investmentProfileId: id })),
      map(({ investmentProfileId }) => investmentProfileId),
    );
  }

  startRiskProfiling(): Observable<FlowNavigation> {
    return this.post(urls.riskProfiling).pipe(understand(flowNavigation));
  }

  continueRiskProfiling(investmentProfileId = ''): Observable<FlowNavigation> {
    return this.post(urls.continueRiskProfiling, { investmentProfileId }).pipe(understand(flowNavigation));
  }

  updateRiskProfiling(investmentProfileId = ''): Observable<FlowNavigation> {
    return this.post(urls.updateRiskProfiling, { investmentProfileId }).pipe(understand(flowNavigation));
  }

  getFlowOfProfile(investmentProfileId: string): Observable<FlowNavigation> {
    return this.post(urls.profileFlow, { investmentProfileId }).pipe(understand(flowNavigation));
  }

  /** `flowId` is missing if the module is opened without a flow. */
  getFlowModule(flowModuleId: string, flowId?: string | null): Observable<FlowModule> {
    const options = { headers: this.headers, params: toParams(flowId), pathParams: { flowModuleId } };
    return this.gateway.get(urls.flowModule, options).pipe(understand(flowModule));
  }

  /** Emits the module with the saved answers. The gateway may have added or removed pages. */
  saveAnswers(flowModuleId: string, answers: readonly SavedAnswer[], flowId?: string | null): Observable<FlowModule> {
    const options = { headers: this.headers, params: toParams(flowId), pathParams: { flowModuleId } };
    return this.gateway.post(urls.answers, { answers }, options).pipe(understand(flowModule));
  }

  /** Emits the module after the completed one. If the request is repeated, no module is skipped. */
  continueFlow(flowId: string): Observable<FlowNavigation> {
    return this.post(urls.continueFlow, { flowId }).pipe(understand(flowNavigation));
  }

  completeFlow(flowId: string, flowModuleId?: string): Observable<FlowNavigation> {
    return this.post(urls.completeFlow, { flowId }, { flowModuleId }).pipe(understand(flowNavigation));
  }

  /** Ends a flow that the customer doesn't finish now. His saved answers are kept. */
  endProfiling(flowId: string): Observable<unknown> {
    return this.post(urls.endFlow, { flowId });
  }

  /** `url` comes from the page. Emits undefined if the bank sends no new version of the module. */
  postUrlAlert(url: string): Observable<FlowModule | undefined> {
    return defer(() => this.post(toGatewayPath(url, this.baseUrl))).pipe(understand(maybe(flowModule)));
  }

  changeEsgPreferences(investmentProfileId: string, answers: EsgAnswers): Observable<unknown> {
    return this.post(urls.esgPreferences, { investmentProfileId }, { answers });
  }

  getProductBinding(investmentProfileId: string): Observable<ProductBinding> {
    return this.get(urls.productBinding, { investmentProfileId }).pipe(understand(productBinding));
  }

  bindProducts(investmentProfileId: string, choice: ProductBindingChoice): Observable<unknown> {
    return this.post(urls.productBinding, { investmentProfileId }, choice);
  }

  getActivation(investmentProfileId: string): Observable<ProfileActivation> {
    return this.get(urls.activation, { investmentProfileId }).pipe(understand(activation));
  }

  activateProfile(investmentProfileId: string, answers: readonly SavedAnswer[]): Observable<unknown> {
    return this.post(urls.activation, { investmentProfileId }, { answers });
  }

  private get<T>(url: string, pathParams?: Record<string, string>): Observable<T> {
    return this.gateway.get<T>(url, { headers: this.headers, pathParams }).pipe(timeout(READ_MS));
  }

  private post<T>(url: string, pathParams?: Record<string, string>, body: object = {}): Observable<T> {
    return this.gateway.post(url, body, { headers: this.headers, pathParams });
  }
}

const toParams = (flowId?: string | null) => new HttpParams({ fromObject: flowId ? { flowId } : {} });

/**
 * Accepts full addresses and paths, but only those of the gateway, because the request contains the customer's token.
 */
function toGatewayPath(url: string, baseUrl: string): string {
  const { href } = new URL(url.replace(/^\/(?![/\\])/, ''), baseUrl);
  if (!href.startsWith(baseUrl)) throw new Error('Not an address of the gateway');
  return href.slice(baseUrl.length);
}
