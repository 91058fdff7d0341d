import type { Observable } from 'rxjs';
import { isRefused } from '../http/refused';
import { ApiIdentifier } from './api-identifier';

export interface SignRequest {
  /** The translated title of the signing page. */
  title: string;
  /** The id that the feature's own back end has given to the signature. */
  signId: string;
  signType?: 'TRANSFER' | 'PAYBILL';
  /** How the signing page is shown. The default is a full modal. */
  flavor?: 'modal' | 'drawer' | 'compact';
  /** Called when the customer gives up. The result may come later, because he may have signed just before. */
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
  /** `isSignOutcomeUnknown` says whether the signature may still count. */
  | { type: 'error'; signId: string; errorMessage: string; errorCode: number };

export interface SignApi {
  /** Asks the customer to sign when subscribed to. Emits one result, or none if his session ends. */
  startSign(request: SignRequest): Observable<SignResult>;
}

export const SIGN_API = new ApiIdentifier<SignApi>('sign');

/** Beginning of the error message if the outcome of a signature is unknown. */
export const SIGN_FAILED = 'Sign failed';
/**
 * Beginning of the error message if a sent signature got no clear answer. The HTTP status follows. The message may be
 * in quotes.
 */
export const VALIDATE_FAILED = 'Validate sign failed';
const validateFailed = new RegExp(`^"${VALIDATE_FAILED}:(\\d+)`);
/** Whether the signature may still count. Then the customer should check before he tries again. */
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
