/*
 * Declares the toggle for unblocking cards, enabled in staging and production.
 */
import type { Feature } from '../../core/contract';

export const cardSecurity: Feature = {
  toggles: { 'cad.payment-cards.unblock': { enabled: { staging: true, production: true } } },
};
