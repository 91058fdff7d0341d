import { createMicroFrontendModule } from '@tx-q7700/corvelle-sdk/older-copy';
import manifest from '../manifest.json';

export default import('./app.module').then(({ AppModule }) => createMicroFrontendModule(manifest, AppModule));
