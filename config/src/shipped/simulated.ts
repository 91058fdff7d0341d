import { bank } from '@tx-q7700/config/bank';
import type { Environment } from '../environment';
import { stagingEnvironment } from '../environments/staging';
import { bankOfTab } from '../environments/tab-bank';

/**
 * Set by the development server and the build. The simulator answers "https://HOST/PATH" at "HOST/PATH" below its
 * `url`.
 */
declare const BANK_SIMULATOR: { readonly url: string; readonly publicKey: string; readonly pinPublicKey: string };

const staging = stagingEnvironment(bankOfTab(bank));

/** The test systems' configuration, but the bank simulator answers all requests. */
export const environment = JSON.parse(
  JSON.stringify({
    ...staging,
    oauth: { ...staging.oauth, txPublicKey: BANK_SIMULATOR.publicKey },
    paymentCardsPinPublicKey: BANK_SIMULATOR.pinPublicKey,
  }).replaceAll(/https:\/\/([\w.-]+\.example)/g, `${BANK_SIMULATOR.url}$1`),
) as Environment;
