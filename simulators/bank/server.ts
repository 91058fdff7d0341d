/*
 * Runs the simulated bank as a local HTTP server. The first segment of each path names the host
 * that the app would have called, and `route` uses it to choose the part of the bank that answers.
 * Before that, `answer` records the request and applies the delays and failures that a test has
 * set; afterwards it applies the changes of text. Sessions are shared by the issuer, the gateways
 * and the signing service, so a token from one is known to the others.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Announcements } from './announcements';
import { empty, json } from './answers';
import { Finances } from './finances';
import { Gateways } from './gateways';
import { Issuer } from './issuer';
import { MinimalBank, type MinimalAnswers } from './minimal-answers';
import { PackageReader } from './packages';
import { toRegExp } from './patterns';
import { answerPensionsInfo } from './pensions-info';
import { PinVault } from './pins';
import { type Session, Sessions } from './sessions';
import { type Signing, SigningService } from './signing';

interface SeenRequest {
  readonly method: string;
  /** Host and path, without the query. */
  readonly path: string;
  /**
   * The names are in lower case.
   */
  readonly headers: Readonly<Record<string, string>>;
}

/** The simulated bank, as tests control it. README.md has examples. */
export interface Bank {
  /** Ends in "/". A host of the configuration follows. */
  readonly url: string;
  /** `txPublicKey` in the app's configuration. */
  readonly publicKey: string;
  /** `paymentCardsPinPublicKey` in the app's configuration. */
  readonly pinPublicKey: string;
  /**
   * Grows while the bank runs. It includes requests that fail on purpose, but not preflight
   * requests or those answered with 400 at the start.
   */
  readonly requests: SeenRequest[];
  /**
   * The signing service uses this same map, so a test can add settings for an id before the app
   * loads it.
   */
  readonly signings: Map<string, Signing>;
  /** How the answers of the gateways differ from the mock answers. */
  minimalAnswers: MinimalAnswers | undefined;
  /** Names of fields that are never left out, for example a permission without which the app offers no order. */
  readonly kept: Set<string>;
  /** The address of a page of the app, with the ids that the gateways send now. */
  addressOf(page: string): string;
  tokenLifetime: number;
  /**
   * Affects access tokens only; refresh tokens still work, so an app can get new ones.
   */
  expireTokens(): void;
  /**
   * Applies to one request; call it twice to fail two. A number is the status of an empty answer,
   * and the bank does nothing else. With "lost", the bank handles the request, but the connection
   * breaks before the answer.
   */
  fail(pattern: string, how: number | 'lost'): void;
  /**
   * Stays in force. The latest matching delay counts, so a delay of 0 ends an earlier one.
   */
  delay(pattern: string, milliseconds: number): void;
  /** From now on, answers to these requests contain `now` instead of `before`, as if the data had changed meanwhile. */
  change(pattern: string, before: string, now: string): void;
  /** Closes the WebSockets; apps may connect again. */
  cutAnnouncements(): void;
  stop(): Promise<void>;
}

export async function startBank(): Promise<Bank> {
  const sessions = new Sessions();
  const packages = await PackageReader.create();
  const issuer = new Issuer(sessions, packages);
  // The order matters: the last session counts as the current customer. A Set doesn't move a
  // member that is added again, so it must be deleted first to become the last.
  const visits = new Set<Session>();
  const signing = new SigningService(sessions, packages, visits);
  const pins = new PinVault();
  const requests: SeenRequest[] = [];
  const failures: { pattern: RegExp; how: number | 'lost' }[] = [];
  const delays: { pattern: RegExp; milliseconds: number }[] = [];
  const changes: { pattern: RegExp; before: string; now: string }[] = [];
  const minimalBank = new MinimalBank();

  async function route(request: Request): Promise<Response | undefined> {
    const url = new URL(request.url);
    // "/auth.bank.example/token" gives the host "auth.bank.example" and the path "token". Without
    // a second slash both are undefined, and the answer is 404.
    const [, host, path] = /^\/([^/]+)\/(.*)$/.exec(url.pathname) ?? [];
    const base = `${url.origin}/${host}`;
    if (host?.startsWith('api')) {
      const response = await gateways.answer(request, path);
      return response && minimalBank.write(response, `${request.method} ${path}`);
    }
    if (host?.startsWith('auth.')) return issuer.answer(request, path, base);
    if (host?.startsWith('sign.')) return signing.answer(request, path, base);
    if (host?.startsWith('portal.')) return gateways.answerWebBank(request);
    if (host?.startsWith('config.') && path === 'ops-toggles.json') return json({});
    if (host?.endsWith('pensionsinfo.example')) return answerPensionsInfo(path, [...visits].at(-1));
    return undefined;
  }

  async function answer(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
    const request = await minimalBank.read(await toRequest(incoming));
    if (!request) return send(outgoing, empty(400), incoming);
    // Preflight requests end here, so that they neither appear in `requests` nor use up a failure
    // meant for the real request.
    if (request.method === 'OPTIONS') return send(outgoing, empty(204), incoming);
    const path = new URL(request.url).pathname.slice(1);
    const asked = `${request.method} ${path}`;
    requests.push({ method: request.method, path, headers: Object.fromEntries(request.headers) });
    const wait = delays.findLast(({ pattern }) => pattern.test(asked))?.milliseconds;
    if (wait) await new Promise((done) => setTimeout(done, wait));
    const failing = failures.findIndex(({ pattern }) => pattern.test(asked));
    // Removes the failure as it is found, with no `await` between, so two simultaneous requests
    // can't take the same one.
    const [failure] = failing < 0 ? [] : failures.splice(failing, 1);
    if (typeof failure?.how === 'number') return send(outgoing, empty(failure.how), incoming);
    const changed = changes.filter(({ pattern }) => pattern.test(asked));
    const response = await route(request).then(
      (found) => found && (changed.length ? changeText(found, changed) : found),
    );
    if (!response) console.warn(`The bank simulator has no answer to ${asked}`);
    // Comes after `route`, so the bank has already stored what the request changed, although the
    // app never learns it.
    if (failure) return void outgoing.destroy();
    return send(outgoing, response ?? empty(404), incoming);
  }

  const server = createServer((incoming, outgoing) => {
    answer(incoming, outgoing).catch((error: unknown) => {
      console.error(`The bank simulator failed at ${incoming.method} ${incoming.url}`, error);
      outgoing.writeHead(500).end();
    });
  });
  const announcements = new Announcements(server);
  // Port 0 lets the system choose a free port, which is known only once the server listens. What
  // needs the address is therefore created afterwards.
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  const address = `127.0.0.1:${(server.address() as AddressInfo).port}/`;
  const finances = new Finances(announcements, `ws://${address}`);
  const gateways = new Gateways(sessions, signing, pins, finances, visits);

  return {
    url: `http://${address}`,
    publicKey: packages.publicKey,
    pinPublicKey: pins.publicKey,
    requests,
    signings: signing.signings,
    kept: minimalBank.kept,
    addressOf: (page) => minimalBank.addressOf(page),
    // Accessors, because a plain property would only copy the value, and an assignment by a test
    // wouldn't reach the bank.
    get minimalAnswers() {
      return minimalBank.minimalAnswers;
    },
    set minimalAnswers(minimalAnswers) {
      minimalBank.minimalAnswers = minimalAnswers;
    },
    get tokenLifetime() {
      return sessions.tokenLifetime;
    },
    set tokenLifetime(seconds) {
      sessions.tokenLifetime = seconds;
    },
    expireTokens: () => sessions.expireTokens(),
    fail: (pattern, how) => void failures.push({ pattern: toRegExp(pattern), how }),
    delay: (pattern, milliseconds) => void delays.push({ pattern: toRegExp(pattern), milliseconds }),
    change: (pattern, before, now) => void changes.push({ pattern: toRegExp(pattern), before, now }),
    cutAnnouncements: () => announcements.disconnectAll(),
    stop: async () => {
      // `close` waits for open connections, and `closeAllConnections` doesn't reach those that
      // have become WebSockets, so these are ended separately.
      announcements.disconnectAll();
      server.closeAllConnections();
      await new Promise((closed) => server.close(closed));
    },
  };
}

/**
 * Applies the changes in the order in which they were made, each to the result of the one before:
 * "A" to "B" and then "B" to "C" turns "A" into "C". Status and headers stay.
 */
async function changeText(response: Response, changes: readonly { before: string; now: string }[]): Promise<Response> {
  const text = changes.reduce((text, { before, now }) => text.replaceAll(before, now), await response.text());
  return new Response(text, response);
}

async function toRequest(incoming: IncomingMessage): Promise<Request> {
  const parts: Buffer[] = [];
  for await (const part of incoming) parts.push(part as Buffer);
  const headers = Object.entries(incoming.headers).map(([name, value]) => [name, String(value)] as [string, string]);
  const { method = 'GET' } = incoming;
  // `Request` throws if a GET or HEAD has a body, even an empty one.
  const body = method === 'GET' || method === 'HEAD' ? undefined : Buffer.concat(parts);
  return new Request(new URL(incoming.url ?? '/', `http://${incoming.headers.host}`), { method, headers, body });
}

/** Allows requests from every page of this machine, with cookies, because the app has another port. */
async function send(outgoing: ServerResponse, response: Response, { headers }: IncomingMessage): Promise<void> {
  if (headers.origin) {
    outgoing.setHeader('access-control-allow-origin', headers.origin);
    outgoing.setHeader('access-control-allow-credentials', 'true');
    outgoing.setHeader('access-control-allow-headers', headers['access-control-request-headers'] ?? '');
    outgoing.setHeader('access-control-allow-methods', 'GET, HEAD, POST, PUT, PATCH, DELETE');
    // Lists the headers by name, because "*" doesn't work for requests with cookies.
    outgoing.setHeader('access-control-expose-headers', [...response.headers.keys()].join());
  }
  // Cookies are set separately, as an array: the loop yields each one under the same name, and
  // `setHeader` would keep only the last.
  for (const [name, value] of response.headers) if (name !== 'set-cookie') outgoing.setHeader(name, value);
  outgoing.setHeader('set-cookie', response.headers.getSetCookie());
  outgoing.writeHead(response.status).end(Buffer.from(await response.arrayBuffer()));
}
