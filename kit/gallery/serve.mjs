import { resolve } from 'node:path';

const page = `<!doctype html>
<html lang="da">
  <head>
    <meta charset="utf-8" />
    <base href="/" />
    <title>Control kit</title>
    <link rel="icon" href="data:," />
    <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
  </head>
  <body>
    <kit-gallery></kit-gallery>
    <script type="module" src="/@vite/client"></script>
    <script type="module" src="/@fs${resolve(import.meta.dirname, 'main.ts')}"></script>
  </body>
</html>`;

/** Adds the page /gallery to the development server. It shows every control of the kit in all its states. */
export const gallery = {
  name: 'gallery',
  config: () => ({ optimizeDeps: { entries: [resolve(import.meta.dirname, 'main.ts')] } }),
  configureServer(server) {
    server.middlewares.use('/gallery', (_request, response) => {
      response.setHeader('content-type', 'text/html');
      response.end(page);
    });
  },
};
