import { sign } from '@tx-q7700/corvelle-sdk/mock';
import { createMockDataServices } from '../../container/src/mock/mock-data';
import { toMockRequestInfo, toResponse } from '../../container/src/mock/fetch-answer';
import { findMockAnswer } from '../../container/src/mock/mock-data.service';
import { cookie, empty, hasKey, json } from './answers';
import { findFeatureAnswer } from './feature-answers';
import type { Finances } from './finances';
import type { PinVault } from './pins';
import type { Session, Sessions } from './sessions';
import type { SigningService } from './signing';

/** Paths that the app may request before the login. */
const OPEN = /^(api\/configuration|cvx\/shared\/)/;
const WEB_BANK_COOKIE = 'web-bank';

/** The gateways. They return the mock answers for the customer who is logged in. */
export class Gateways {
  private readonly nobody: Session = { customer: '' };
  /**
   * Sessions of the old web bank, by the value of their cookie, so that one test can have many of them. If the value
   * begins with "jonas", Jonas is logged in, otherwise Karla.
   */
  private readonly webBankSessions = new Map<string, Session>();
  private readonly mockData = createMockDataServices(() => null).map(([, service]) => service);

  constructor(
    private readonly sessions: Sessions,
    private readonly signing: SigningService,
    private readonly pins: PinVault,
    private readonly finances: Finances,
    private readonly visits: Set<Session>,
  ) {}

  async answer(request: Request, path: string): Promise<Response | undefined> {
    if (!hasKey(request)) return empty(403);
    const session = this.findSession(request) ?? (OPEN.test(path) ? this.nobody : undefined);
    if (!session) return json({ messageId: 'error.session', status: 401, detail: 'No valid session' }, 401);
    this.visits.delete(session);
    this.visits.add(session);
    if (path === 'cvx/signing/signing-events') {
      const outcome = this.signing.verify(((await request.json()) as { signId: string }).signId);
      if (outcome.status === 'signed') sign({ session }, outcome.signId);
      return json(outcome);
    }
    if (path.endsWith('/paymentcards/getpreparedpin'))
      return json(
        this.pins.getPin(((await request.json()) as { encryptedTransportKey: string }).encryptedTransportKey),
      );

    const sharedAnswer =
      (await this.finances.answer(request, path, session)) ??
      (await findFeatureAnswer(request, {
        session,
        locale: request.headers.get('accept-language') === 'en' ? 'en' : 'da',
        fetchStrategy: async (address, init) =>
          (await this.findAnswer(new Request(address, init), session)) ?? empty(404),
      }));
    return sharedAnswer ?? this.findAnswer(request, session);
  }

  private async findAnswer(request: Request, session: Session): Promise<Response | undefined> {
    const answer = findMockAnswer(this.mockData, { ...(await toMockRequestInfo(request)), session });
    return answer ? toResponse(answer) : undefined;
  }

  /** Answers the request by which the app extends the session of the old web bank. */
  answerWebBank(request: Request): Response {
    return empty(cookie(request, WEB_BANK_COOKIE) ? 200 : 401);
  }

  private findSession(request: Request): Session | undefined {
    if (request.headers.has('authorization')) return this.sessions.findByToken(request);
    const visit = cookie(request, WEB_BANK_COOKIE);
    if (!visit) return undefined;
    const session = this.webBankSessions.get(visit) ?? {
      customer: visit.startsWith('jonas') ? 'Jonas Vestermark' : 'Karla Vestermark',
    };
    this.webBankSessions.set(visit, session);
    return session;
  }
}
