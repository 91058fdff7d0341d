/*
 * Declares one toggle, enabled in both staging and production.
 */
import type { Feature } from '../../core/contract';

export const billData: Feature = {
  toggles: { 'micro.use-paybill-v4-endpoint': { enabled: { staging: true, production: true } } },
};
