import { bank } from '@tx-q7700/config/bank';
import { productionEnvironment } from '../environments/production';

export const environment = productionEnvironment(bank);
