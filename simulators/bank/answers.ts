/** Helpers to create responses. */
export const json = (body: unknown, status = 200, headers: HeadersInit = {}) =>
  Response.json(body, { status, headers });
export const empty = (status: number, headers: HeadersInit = {}) => new Response(null, { status, headers });
export const html = (body: string, headers: HeadersInit = {}) =>
  new Response(
    `<!doctype html><meta charset="utf-8"><link rel="icon" href="data:,"><meta name="viewport" content="width=device-width">${body}`,
    {
      headers: { 'content-type': 'text/html; charset=utf-8', ...headers },
    },
  );

/**
 * A page that leads back to the app. On a phone the system opens links that belong to the app; here this page reports
 * the link to the simulated phone around it.
 */
export const openApp = (appLink: string, headers: HeadersInit = {}) =>
  html(`<script>parent.postMessage(${JSON.stringify({ appLink }).replaceAll('<', '\\u003c')}, '*')</script>`, headers);

export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

export function cookie(request: Request, name: string): string | undefined {
  const pairs = (request.headers.get('cookie') ?? '').split(/; */).map((pair) => pair.split('='));
  return pairs.find(([key]) => key === name)?.[1];
}

/** The app's gateway clients send both headers with every request. */
export const hasKey = ({ headers }: Request) => !!headers.get('x-api-key') && !!headers.get('x-app-version');
