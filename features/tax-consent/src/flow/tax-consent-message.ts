/** The message that the tax authority's page sends to the app after the customer has answered. */
export interface TaxConsentMessage {
  type: 'tax-consent';
  isGiven: boolean;
}
