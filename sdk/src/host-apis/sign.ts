import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface SignRequest {
  /** Of the signing page, translated. */
  title: string;
  /** As the feature's own back end gave it. */
  signId: string;
  signType?: 'TRANSFER' | 'PAYBILL';
  /** The look of the signing page; a full modal unless given. */
  flavor?: 'modal' | 'drawer' | 'compact';
}

export type SignResult =
  | {
      type: 'completed';
      signId: string;
      signData: string;
      signMetaData: Readonly<Record<string, unknown>>;
    }
  | { type: 'canceled'; signId: string }
  /** With code 1 nobody knows the outcome yet: the signature may still count. */
  | { type: 'error'; signId: string; errorMessage: string; errorCode: number };

export interface SignApi {
  /** Has the customer sign when subscribed to, once; gives one result, and none when his session ends. */
  startSign(request: SignRequest): Observable<SignResult>;
}

export const SIGN_API = new ApiIdentifier<SignApi>('sign');
