import type { Feature } from '../../core/contract';

export const cardData: Feature = {
  toggles: { 'cad.micro.use-cad-paymentcards-service': { enabled: { staging: false, production: false } } },
};
