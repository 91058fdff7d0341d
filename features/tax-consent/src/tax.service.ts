import { inject, Injectable } from '@angular/core';
import {
  ENVIRONMENT_ID,
  HttpHeaderService,
  ParameterizedBffClient,
  record,
  TelemetryService,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { TaxConsentStatus } from './tax-consent.store';

const BFF_URL = 'cvx/wealth/eskat';
const ENDPOINT_GETCHALLENGE = `${BFF_URL}/challenge`;
const ENDPOINT_GETSTATUS = `${BFF_URL}/consent/status`;

/** The tax authority's servers. */
const PRODUCTION_HOST = 'www.skat.example';
const DEMONSTRATION_HOST = 'demo.skat.example';

@Injectable({ providedIn: 'root' })
export class TaxService {
  private readonly environmentId = inject(ENVIRONMENT_ID);
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly telemetry = inject(TelemetryService);

  /** Loads the code with which the tax authority's page identifies the customer. */
  getChallenge(): Observable<{ value: string }> {
    this.telemetry.trackEvent({ type: 'nte_tax_consent_start_get_challenge' });
    return this.gateway
      .get(ENDPOINT_GETCHALLENGE, { headers: this.headers.getVersionHeader('2.0') })
      .pipe(understand(record<{ value: string }>({ value: text })));
  }

  getStatus(): Observable<TaxConsentStatus> {
    this.telemetry.trackEvent({ type: 'nte_tax_consent_start_get_status' });
    return this.gateway
      .get(ENDPOINT_GETSTATUS, { headers: this.headers.getVersionHeader('1.0') })
      .pipe(understand(record<TaxConsentStatus>({ status: text })));
  }

  /** Returns the address of the page on which the customer can consent. */
  getSubmitUrl(): string {
    this.telemetry.trackEvent({ type: 'nte_tax_consent_get_submit_url' });
    const host = this.environmentId === 'production' ? PRODUCTION_HOST : DEMONSTRATION_HOST;
    return `https://${host}/samtykke/anmodadgang.do`;
  }
}
