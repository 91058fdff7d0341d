import { createMicroFrontendModule } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';

export default import('./app.module').then(({ TaxConsentAppModule }) =>
  createMicroFrontendModule(manifest, TaxConsentAppModule),
);
