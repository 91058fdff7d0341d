import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface TaxConsentApi {
  /**
   * Asks the customer for consent to fetch his tax data. Emits true if he gives it, and completes when he is back. With
   * `showSuccessMessage` he is thanked.
   */
  showStartTaxConsent(showSuccessMessage: boolean): Observable<boolean>;
}

export const TAX_CONSENT_API = new ApiIdentifier<TaxConsentApi>('cx1-mf-tax-consent-api');
