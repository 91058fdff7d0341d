import type { Feature } from '../../core/contract';

const on = { staging: true, production: true };

export const transfer: Feature = {
  toggles: {
    'micro.transfer.save-recipient': { title: 'Save recipients of transfers', enabled: on, overridableByUser: true },
    'micro.use-v4-default-values-endpoint': { enabled: on },
    'micro.use-v3-clearing-time-options-endpoint': { enabled: on },
    'micro.use-v4-prepare-transfer-endpoint': { enabled: on },
  },
};
