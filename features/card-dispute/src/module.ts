import { createMicroFrontendModule } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';

export default import('./card-dispute.module').then(({ CardDisputeModule }) =>
  createMicroFrontendModule(manifest, CardDisputeModule),
);
