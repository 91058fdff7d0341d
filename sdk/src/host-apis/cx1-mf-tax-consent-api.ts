import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface TaxConsentApi {
  /**
   * Asks the customer for the consent to fetch his tax data. Gives true once he has consented, with or without a word of
   * thanks to him, and ends when he is back.
   */
  showStartTaxConsent(showSuccessMessage: boolean): Observable<boolean>;
}

export const TAX_CONSENT_API = new ApiIdentifier<TaxConsentApi>('cx1-mf-tax-consent-api');
