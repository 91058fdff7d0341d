import { bank } from '@tx-q7700/config/bank';
import { stagingEnvironment } from '../environments/staging';

export const environment = stagingEnvironment(bank);
