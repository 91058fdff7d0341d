import { installLibraries } from './install.mjs';
import { port } from './options.mjs';

installLibraries();
const { build } = await import('./build.mjs');
if (!(await build())) process.exit(1);
const { serve } = await import('./serve.mjs');
const { url } = await serve({ port: port ?? 4300 }).catch((error) => {
  if (error.code !== 'EADDRINUSE') throw error;
  return serve();
});
console.log(`\nThe app runs in mock mode at ${url}\nCtrl+C ends it.`);
