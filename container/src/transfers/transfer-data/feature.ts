/*
 * Holds the toggles that `TransferEffects` reads to choose between endpoint versions, all switched
 * on for staging and production.
 */
import type { Feature } from '../../core/contract';

export const transferData: Feature = {
  toggles: {
    'micro.use-v4-default-values-endpoint': { enabled: { staging: true, production: true } },
    'micro.use-v3-clearing-time-options-endpoint': { enabled: { staging: true, production: true } },
    'micro.use-v4-prepare-transfer-endpoint': { enabled: { staging: true, production: true } },
  },
};
