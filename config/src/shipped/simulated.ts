import { bank } from '@tx-q7700/config/bank';
import type { Environment } from '../environment';
import { stagingEnvironment } from '../environments/staging';

/** Address of the bank simulator, written in by the fast loop; it answers for "https://HOST/PATH" at "HOST/PATH" below. */
declare const BANK_SIMULATOR: string;

/** The test systems, played by the bank simulator. */
export const environment = JSON.parse(
  JSON.stringify(stagingEnvironment(bank)).replaceAll(/https:\/\/([\w.-]+\.example)/g, `${BANK_SIMULATOR}$1`),
) as Environment;
