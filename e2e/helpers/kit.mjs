import { startApp } from './app.mjs';

/**
 * Starts an app that serves the kit's sources, because a release doesn't contain them. Uses the server at SOURCES_URL
 * or APP_URL, or starts one.
 */
export async function startKit() {
  const url = process.env.SOURCES_URL ?? process.env.APP_URL;
  if (url) return startApp({ url });
  const { serveSources } = await import('./sources.mjs');
  const sources = await serveSources('gallery');
  const app = await startApp(sources);
  return { ...app, stop: () => Promise.all([app.stop(), sources.server.close()]) };
}
