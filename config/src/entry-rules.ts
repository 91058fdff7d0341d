import type { NavigationRule } from './bank-config';

/** Pages that a customer may have to complete before he can use the app. The bank says which of them. */
export const entryRules = (oldNetbankUrl: string): readonly NavigationRule[] => [
  { navigationType: 'USERAGREEM', platform: 'native', destinationUrl: '/login/terms-and-conditions' },
  { navigationType: 'USERAGREEM', platform: 'web', destinationUrl: '/login/terms-and-conditions' },
  { navigationType: 'TAXCONSENT', platform: 'native', destinationUrl: '/enrollment/nationalityandtax' },
  { navigationType: 'TAXCONSENT', platform: 'web', destinationUrl: '/enrollment/nationalityandtax' },
  { navigationType: 'PUREXESCAL', platform: 'native', destinationUrl: '/enrollment/purpose-and-extent' },
  { navigationType: 'PUREXESCAL', platform: 'web', destinationUrl: '/enrollment/purpose-and-extent' },
  { navigationType: 'NETBANK', platform: 'web', destinationUrl: oldNetbankUrl },
];
