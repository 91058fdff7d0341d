/*
 * Combines the manifest and the Angular root module into the micro frontend's default export.
 */
import { createMicroFrontendModule } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { MortgageOverviewAppModule } from './mortgage-overview-app.module';

export default createMicroFrontendModule(manifest, MortgageOverviewAppModule);
