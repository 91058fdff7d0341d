import { startApp } from './app.mjs';

/** The kit's sources, which no release has: from `npm test` or the fast loop at APP_URL, else served here. */
export async function startKit() {
  const url = process.env.SOURCES_URL ?? process.env.APP_URL;
  if (url) return startApp({ url });
  const { serveSources } = await import('./sources.mjs');
  const sources = await serveSources('gallery');
  const app = await startApp(sources);
  return { ...app, stop: () => Promise.all([app.stop(), sources.server.close()]) };
}
