import { createMicroFrontendModule } from '@tx-q7700/corvelle-sdk/legacy-sdk';
import manifest from '../manifest.json';

export default import('./app.module').then(({ AppModule }) => createMicroFrontendModule(manifest, AppModule));
