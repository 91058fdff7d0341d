import { join } from 'node:path';
import { runnerImport } from 'vite';
import { root, sourceAliases } from '../../build/packages.mjs';

/** A simulated bank of its own, from the sources; see `startBank` in server.ts. */
export async function startBank() {
  const { module } = await runnerImport(join(root, 'simulators/bank/server.ts'), {
    configFile: false,
    resolve: { alias: sourceAliases },
  });
  return module.startBank();
}
