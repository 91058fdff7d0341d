/** What the tax authority's page tells the page around it when the customer has answered. */
export interface TaxConsentMessage {
  type: 'tax-consent';
  isGiven: boolean;
}
