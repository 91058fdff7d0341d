/*
 * Declares what bills add to the app: an endpoint toggle, enabled in staging and production, and
 * the scanner icon.
 */
import { lineDrawing } from '@tx-q7700/kit';
import type { Feature } from '../../core/contract';

export const bill: Feature = {
  toggles: { 'micro.use-paybill-v4-endpoint': { enabled: { staging: true, production: true } } },
  icons: [
    {
      name: 'scanner',
      svg: lineDrawing(
        'M4 8V6a2 2 0 0 1 2-2h2M16 4h2a2 2 0 0 1 2 2v2M20 16v2a2 2 0 0 1-2 2h-2M8 20H6a2 2 0 0 1-2-2v-2M4 12h16',
      ),
    },
  ],
};
