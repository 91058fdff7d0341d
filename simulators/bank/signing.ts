import { createHash, randomUUID } from 'node:crypto';
import { textToSign } from '@tx-q7700/corvelle-sdk/mock';
import { cookie, empty, escapeHtml, hasKey, html, json, openApp } from './answers';
import type { PackageReader } from './packages';
import type { Session, Sessions } from './sessions';

const SESSION_COOKIE = 'proc-securitySessionIdCookieName';
const OTP = '123456';
const APPROVAL_MS = 2000;
const HOLD_MS = 10_000;
const MAX_WRONG_CODES = 5;

/** What the customer signs, and how. Ids without settings are signed by PIN and code app. */
export interface Signing {
  /** "nativeropc" needs the PIN and a second factor, "nativeropcnootp" only the PIN. */
  signType?: string;
  /** The text to sign, as HTML. */
  text?: string;
  signOtpType?: string;
  signOtpTypes?: string[];
  /** The page of the e-ID, instead of the simulated one. */
  signAdditionalAutenticationUrl?: string;
  /** What the code app does; by default it approves. */
  codeApp?: 'approves' | 'expires' | 'waits';
  /** The next validation fails with this error. */
  errorCode?: string;
  status?: 'pending' | 'signed' | 'cancelled' | 'error';
  wrongCodes?: number;
  /** The address that leads from the page of the e-ID back to the app. */
  returnUrl?: string;
  hasShownId?: boolean;
}

const hash = (text: string) => createHash('sha256').update(text).digest('base64');

/** The bank's signing service. */
export class SigningService {
  readonly signings = new Map<string, Signing>();
  private readonly visits = new Map<string, Session>();
  private readonly tickets = new Map<string, { signing: Signing; approvedAt: number }>();

  constructor(
    private readonly sessions: Sessions,
    private readonly packages: PackageReader,
    /**
     * The customers, in the order of their last requests to the gateways: a signing window doesn't say which customer
     * it belongs to.
     */
    private readonly customers: ReadonlySet<Session>,
  ) {}

  async answer(request: Request, path: string, base: string): Promise<Response | undefined> {
    const [, operation, subject = ''] = /^sign\/(?:v1\/)?([\w]+)\/?(.*)$/.exec(path) ?? [];
    switch (operation) {
      case 'load':
        return this.load(request, decodeURIComponent(subject), base);
      case 'js':
        return new Response(signScript(`${base}/sign/v1/web/`), { headers: { 'content-type': 'text/javascript' } });
      case 'css':
        return new Response(signStyle, { headers: { 'content-type': 'text/css' } });
      case 'web':
        return this.signOnWeb(request, decodeURIComponent(subject));
      case 'eid':
        return this.showId(request, decodeURIComponent(subject));
      case 'poll':
        return this.poll((await request.json()) as { ticket: string });
    }
    const session = this.visits.get(cookie(request, SESSION_COOKIE) ?? '');
    if (!session) return empty(401);
    const body = (await request.json()) as { signId: string; signResult: string };
    switch (operation) {
      case 'credential':
        return this.switchMethod(subject.replace('otp/', ''), body.signId, base);
      case 'cancel':
        this.tickets.clear();
        return json({});
      case 'validate':
        return this.validate(session, body);
      default:
        return undefined;
    }
  }

  /** The state of a signature, as the gateway returns it. */
  verify(signId: string) {
    const signing = this.find(signId);
    return { status: signing.status ?? 'pending', signText: this.textOf(signId), signId };
  }

  private find(signId: string): Signing {
    const signing = this.signings.get(signId) ?? {};
    this.signings.set(signId, signing);
    return signing;
  }

  /**
   * The text to sign, as HTML. If two customers have the same id, this is the text of the one who sent the latest
   * request.
   */
  private findText(signId: string): string {
    const texts = [...this.customers].flatMap((session) => [textToSign({ session }, signId) ?? []]);
    const [title = 'Aftale', ...lines] = texts.findLast(({ length }) => length > 0) ?? [];
    return (
      this.find(signId).text ??
      `<h2>${escapeHtml(title)}</h2>${lines.map((line) => `<p>${escapeHtml(line)}</p>`).join('')}`
    );
  }
  private textOf(signId: string): string {
    return Buffer.from(this.findText(signId)).toString('base64');
  }

  private load(request: Request, signId: string, base: string): Response {
    if (!hasKey(request)) return empty(403);
    const session = this.sessions.findByToken(request);
    if (!session) return empty(401);
    const visit = randomUUID();
    this.visits.set(visit, session);
    const signing = this.find(signId);
    signing.returnUrl = request.headers.get('redirecturl') ?? '';
    const answer = {
      signType: signing.signType ?? 'nativeropc',
      signText: this.textOf(signId),
      signOtpType: signing.signOtpType ?? 'CODEAPP',
      signOtpTypes: signing.signOtpTypes ?? ['CODEAPP', 'OTPCARD', 'GEMALTO', 'MITID'],
      signAdditionalAutenticationUrl:
        signing.signAdditionalAutenticationUrl ?? `${base}/sign/v1/eid/${encodeURIComponent(signId)}`,
    };
    return json(answer, 200, { 'set-cookie': `${SESSION_COOKIE}=${visit}; Path=/; SameSite=Lax` });
  }

  private switchMethod(method: string, signId: string, base: string): Response {
    const signOtpSerialNumbers = [method === 'GEMALTO' ? '0042-7731' : 'S123-456-789'];
    if (method === 'GEMALTO') return json({ signOtpSerialNumbers });
    const signOtpChallenge = String(1000 + Math.floor(Math.random() * 9000));
    if (method === 'OTPCARD') return json({ signOtpChallenge, signOtpSerialNumbers });
    const ticket = randomUUID();
    this.tickets.set(ticket, { signing: this.find(signId), approvedAt: Date.now() + APPROVAL_MS });
    return json({ signOtpChallenge, signOtpSerialNumbers, pollUrl: `${base}/sign/v1/poll`, ticket });
  }

  /** Answers only after the customer has approved in the code app, or a time limit has passed. */
  private async poll({ ticket }: { ticket: string }): Promise<Response> {
    const waiting = this.tickets.get(ticket);
    if (!waiting) return empty(404);
    const { codeApp = 'approves' } = waiting.signing;
    const wait = codeApp === 'waits' ? HOLD_MS : Math.max(0, waiting.approvedAt - Date.now());
    await new Promise((done) => setTimeout(done, wait));
    if (codeApp === 'waits') return json({ status: 'timeout' });
    return json(
      codeApp === 'expires' ? { status: 'expired' } : { status: 'OK', response: OTP, signedResponse: ticket },
    );
  }

  /** GET shows the page of the e-ID, POST approves. */
  private showId(request: Request, signId: string): Response {
    const signing = this.find(signId);
    if (request.method === 'GET')
      return html('<form method="post" style="text-align:center;margin-top:30vh"><button>Godkend</button></form>');
    signing.hasShownId = true;
    return openApp(signing.returnUrl ?? '');
  }

  private async validate(session: Session, { signId, signResult }: { signId: string; signResult: string }) {
    const signing = this.find(signId);
    const refuse = (errorCode: string) => json({ error: true, errorCode });
    if (signing.errorCode) {
      const { errorCode } = signing;
      delete signing.errorCode;
      return refuse(errorCode);
    }
    const { device } = session;
    const claims = device && (await this.packages.open(signResult, device.publicKey).catch(() => undefined));
    if (!claims || claims['sid'] !== signId || claims['sih'] !== hash(this.textOf(signId)))
      return refuse('BACKEND_FAULT_500');
    const isPinRight = claims['pwd'] === hash(device.pinCode);
    const hasShownId = signing.hasShownId || !!signing.signAdditionalAutenticationUrl;
    const isCodeRight =
      signing.signType === 'nativeropcnootp' || (claims['soty'] === 'MITID' ? hasShownId : claims['sore'] === OTP);
    if (isPinRight && isCodeRight) {
      signing.status = 'signed';
      return json({ error: false });
    }
    signing.wrongCodes = (signing.wrongCodes ?? 0) + 1;
    const reason = isPinRight ? 'OTP_INVALID' : 'USER_PASSWORD_INVALID';
    return refuse(signing.wrongCodes < MAX_WRONG_CODES ? reason : `${reason}_USER_LOCKED`);
  }

  /** GET returns the text to sign, POST signs it or cancels. */
  private signOnWeb(request: Request, signId: string): Response {
    const signing = this.find(signId);
    if (request.method === 'POST')
      signing.status = new URL(request.url).searchParams.has('cancel') ? 'cancelled' : 'signed';
    return json({ text: this.findText(signId) });
  }
}

const signStyle =
  '#sign { font: 1.1rem system-ui; max-width: 24rem; margin: 2rem auto; padding: 1rem; } button { font: inherit; padding: .6rem 1.2rem; }';

/** The script for browsers. It defines the global object that the page in the signing window calls. */
const signScript = (address: string) => `
window.SignService = {
  async startSign({ signid, id, redirecturl }) {
    const url = ${JSON.stringify(address)} + encodeURIComponent(signid);
    const { text } = await (await fetch(url)).json();
    const end = async (query) => {
      await fetch(url + query, { method: 'POST' });
      location.href = redirecturl + '#signid=' + encodeURIComponent(signid);
    };
    const place = document.getElementById(id) ?? document.body;
    place.innerHTML = text + '<button id="approve">Godkend</button> <button id="cancel">Fortryd</button>';
    place.querySelector('#approve').onclick = () => end('');
    place.querySelector('#cancel').onclick = () => end('?cancel');
  },
};`;
