import { createMicroFrontendModule } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { CardDisputeModule } from './card-dispute.module';

export default createMicroFrontendModule(manifest, CardDisputeModule);
