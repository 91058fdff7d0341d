import { createMicroFrontendModule } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';

export default import('./mortgage-overview-app.module').then(({ MortgageOverviewAppModule }) =>
  createMicroFrontendModule(manifest, MortgageOverviewAppModule),
);
