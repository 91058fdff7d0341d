/*
 * Checks two plugins of the build. The first test runs a real Vite server on a temporary folder,
 * changes a file and looks at the addresses in the transformed code. The second calls the
 * transform of the other plugin directly with single import lines.
 */
import assert from 'node:assert/strict';
import { mkdtempSync, realpathSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import test from 'node:test';
import { createServer } from 'vite';
import { root } from '../../build/packages.mjs';
import { correctImports, oneAddress } from '../../build/sources.mjs';

test('a changed file keeps its address', async (t) => {
  // The temporary folder can be a symbolic link on some systems. The real path avoids a mismatch
  // with the paths that Vite resolves.
  const folder = realpathSync(mkdtempSync(join(tmpdir(), 'fast-loop-')));
  const write = (name, text) => writeFileSync(join(folder, name), text);
  write('token.js', 'export const token = 1;');
  write('page.js', 'import { token } from "./token.js"; console.log(token);');
  const server = await createServer({
    configFile: false,
    root: folder,
    logLevel: 'silent',
    server: { middlewareMode: true, ws: false },
    optimizeDeps: { noDiscovery: true },
    plugins: [oneAddress],
  });
  // Runs even if an assertion fails. The server is closed first, because it still watches the
  // folder.
  t.after(async () => {
    await server.close();
    rmSync(folder, { recursive: true });
  });
  const read = async (address) => (await server.transformRequest(address)).code;
  assert.match(await read('/page.js'), /"\/token\.js"/);

  write('token.js', 'export const token = 2;');
  const token = await server.moduleGraph.getModuleByUrl('/token.js');
  // The file watcher works in its own time. The cached result disappears once it has noticed the
  // change.
  while (token.transformResult) await new Promise((resolve) => setTimeout(resolve, 20));
  await server.reloadModule(token);

  assert.match(await read('/token.js'), /token = 2/);
  // Vite normally adds a `?t=` query to the imports of an updated module. The closing quote right
  // after the file name rules that out.
  assert.match(await read('/page.js'), /"\/token\.js"/);
});

test('replaces a class from another feature application with the one from the library', () => {
  // The second argument is the path of the importing file, from which relative imports are
  // resolved. The result is undefined if the plugin leaves the line alone.
  const compile = (line) => correctImports.transform(line, join(root, 'container/src/spending/page.ts'))?.code;
  assert.equal(
    compile(
      'import { FormatNumberPipe } from "../../../features/investment-profiling/src/answers/format-number.pipe";',
    ),
    `import { FormatNumberPipe } from "${join(root, 'sdk/src/formats/number.ts')}";`,
  );
  assert.equal(compile('import { FormatNumberPipe } from "../../../sdk/src/formats/number";'), undefined);
  assert.equal(compile('import { Month } from "../accounts/month";'), undefined);
});
