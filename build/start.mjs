/*
 * Builds the app, then serves it, or exits with 1 if the build fails.
 */
import { installLibraries } from './install.mjs';
import { port } from './options.mjs';

installLibraries();
const { build } = await import('./build.mjs');
if (!(await build())) process.exit(1);
const { serve } = await import('./serve.mjs');
/**
 * If the port is taken, even one given by `--port`, this tries again without naming one.
 */
const { url } = await serve({ port: port ?? 4300 }).catch((error) => {
  if (error.code !== 'EADDRINUSE') throw error;
  return serve();
});
console.log(`
The app runs on mock data at ${url}
You are logged in as Karla Vestermark. At ${url}mock you can choose other customers.
Press Ctrl+C to stop it. "npm start -- --port 4400" uses another port.`);
