import { join } from 'node:path';
import { runnerImport } from 'vite';
import { root, sourceAliases } from '../../build/packages.mjs';

/** Starts a simulated bank from its sources; see `startBank` in server.ts. */
export async function startBank() {
  const { module } = await runnerImport(join(root, 'simulators/bank/server.ts'), {
    configFile: false,
    resolve: { alias: sourceAliases },
  });
  return module.startBank();
}
