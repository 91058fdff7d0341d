import { createMicroFrontendModule } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { TaxConsentAppModule } from './app.module';

export default createMicroFrontendModule(manifest, TaxConsentAppModule);
