import { bank } from '@tx-q7700/config/bank';
import type { Environment } from '../environment';
import { stagingEnvironment } from '../environments/staging';
import { bankOfTab } from '../environments/tab-bank';

/** The bank simulator, written in by the fast loop; it answers for "https://HOST/PATH" at "HOST/PATH" below its address. */
declare const BANK_SIMULATOR: { readonly url: string; readonly publicKey: string; readonly pinPublicKey: string };

const staging = stagingEnvironment(bankOfTab(bank));

/** The test systems, played by the bank simulator. */
export const environment = JSON.parse(
  JSON.stringify({
    ...staging,
    oauth: { ...staging.oauth, txPublicKey: BANK_SIMULATOR.publicKey },
    paymentCardsPinPublicKey: BANK_SIMULATOR.pinPublicKey,
  }).replaceAll(/https:\/\/([\w.-]+\.example)/g, `${BANK_SIMULATOR.url}$1`),
) as Environment;
