import type { Observable } from 'rxjs';
import { isRefused } from '../http/refused';
import { ApiIdentifier } from './api-identifier';

export interface SignRequest {
  /** Title of the signing page, translated. */
  title: string;
  /** The id that the feature's own back end gave the signature. */
  signId: string;
  signType?: 'TRANSFER' | 'PAYBILL';
  /** The look of the signing page; a full modal unless given. */
  flavor?: 'modal' | 'drawer' | 'compact';
  /** The customer has given up. The result may take a while, since he may have signed a moment before. */
  onLeft?: () => void;
}

export type SignResult =
  | {
      type: 'completed';
      signId: string;
      signData: string;
      signMetaData: Readonly<Record<string, unknown>>;
    }
  | { type: 'canceled'; signId: string }
  /** `isSignOutcomeUnknown` tells whether the signature may count all the same. */
  | { type: 'error'; signId: string; errorMessage: string; errorCode: number };

export interface SignApi {
  /** Has the customer sign when subscribed to, once; gives one result, and none when his session ends. */
  startSign(request: SignRequest): Observable<SignResult>;
}

export const SIGN_API = new ApiIdentifier<SignApi>('sign');

/** How the message of an error begins when nobody told what became of a signature. */
export const SIGN_FAILED = 'Sign failed';
/** The same for a signature that was sent, with the HTTP status behind it; in an answer it stands in quotes. */
export const VALIDATE_FAILED = 'Validate sign failed';
const validateFailed = new RegExp(`^"${VALIDATE_FAILED}:(\\d+)`);
/** Whether the signature may count all the same; the customer then looks before he tries again. */
export function isSignOutcomeUnknown({
  errorCode,
  errorMessage,
}: {
  errorCode: number;
  errorMessage: string;
}): boolean {
  const [, status] = validateFailed.exec(errorMessage) ?? [];
  return errorCode === 1 || errorMessage.startsWith(`${SIGN_FAILED}:`) || (!!status && !isRefused({ status: +status }));
}
