/*
 * Turns a sign id into a `SignInitRecord`. The app switch headers are fetched first, because they
 * are part of the request for the text; `toRecord` then reduces the answer to the fields that fit
 * its sign type. A failed request reaches the subscriber as a string from `failureText`, while a
 * failure to get the headers passes through unchanged.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, type Observable, switchMap, throwError } from 'rxjs';
import { SignGatewayClient } from '../../../core/contract';
import { type AppSwitchHeaders, MitIdAppSwitchService } from '../../login/app-switch/mit-id-app-switch.service';
import { type SignInitRecord, type SignOtpType, SignType } from '../contract';
import { failureText } from './failure-text';

interface SignInitAnswer {
  readonly signType: string;
  readonly signText: string;
  readonly signOtpType?: SignOtpType;
  readonly signOtpTypes?: readonly SignOtpType[];
  /**
   * Must be spelled as in the service's answer. `toRecord` renames it.
   */
  readonly signAdditionalAutenticationUrl?: string;
  readonly error?: unknown;
  readonly errorCode?: string;
  readonly errorMessage?: string;
}

/** Loads the text to sign, and the methods that the customer can use for his second factor. */
@Injectable({ providedIn: 'root' })
export class SignInitService {
  private readonly appSwitch = inject(MitIdAppSwitchService);
  private readonly http = inject(SignGatewayClient);

  fetchSigningText(signId: string): Observable<SignInitRecord> {
    // `defer` asks for the headers anew at each subscription, and not before.
    return defer(() => this.appSwitch.getMitIdAppSwitchHeaders('sign')).pipe(
      switchMap((headers) => this.loadSignInit(signId, headers)),
      map((answer) => toRecord(signId, answer)),
    );
  }

  private loadSignInit(
    signId: string,
    appSwitchHeaders: AppSwitchHeaders | Record<string, never>,
  ): Observable<SignInitAnswer> {
    return this.http
      .get<SignInitAnswer>('/sign/v1/load/{signId}?lang=DA', {
        pathParams: { signId },
        headers: {
          ...appSwitchHeaders,
          MitIDEnabled: 'true',
          'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8',
        },
      })
      .pipe(catchError((error: HttpErrorResponse) => throwError(() => failureText('Init sign failed', error))));
  }
}

function toRecord(signId: string, answer: SignInitAnswer): SignInitRecord {
  const { signType, signText, signOtpType, signOtpTypes, error, errorCode, errorMessage } = answer;
  // The second-factor fields are dropped here even if the answer has them.
  if (signType === SignType.PIN) return { signId, signType, native: { signText }, error };
  // A sign type that is neither of the two, such as `paper`, gives an empty id and an empty text,
  // whatever the answer contains. Only this record carries `errorCode` and `errorMessage`.
  if (signType !== SignType.PIN_AND_OTP)
    return { signId: '', signType, native: { signText: '' }, error, errorCode, errorMessage };
  const signAdditionalAuthenticationUrl = answer.signAdditionalAutenticationUrl;
  return {
    signId,
    signType,
    native: { signText, signOtpType, signOtpTypes, signAdditionalAuthenticationUrl },
    error,
  };
}
