/*
 * Builds this application's micro frontend from its manifest and root module, as the default
 * export.
 */
import { createMicroFrontendModule } from '@tx-q7700/corvelle-sdk/legacy-sdk';
import manifest from '../manifest.json';
import { AppModule } from './app.module';

export default createMicroFrontendModule(manifest, AppModule);
