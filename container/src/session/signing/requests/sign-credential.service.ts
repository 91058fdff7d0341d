import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { joinUrl } from '../../../core';
import { NativeHttpClient, SIGN_BASE_URL } from '../../../core/contract';
import type { SignGemaltoRecord, SignOTPCardRecord, SignOtpType } from '../contract';
import { JSON_HEADERS } from './json-headers';

/** The signing service's answer for each method that the customer can change to. */
interface CredentialAnswers {
  readonly [SignOtpType.OTPCARD]: SignOTPCardRecord;
  readonly [SignOtpType.GEMALTO]: SignGemaltoRecord;
  readonly [SignOtpType.CODEAPP]: SignOTPCardRecord & {
    /** The address to ask, with `ticket`, whether the customer has approved. */
    readonly pollUrl: string;
    readonly ticket: string;
  };
}

@Injectable({ providedIn: 'root' })
export class SignCredentialService {
  private readonly baseUrl = inject(SIGN_BASE_URL);
  private readonly http = inject(NativeHttpClient);

  switchCredentialType<Type extends keyof CredentialAnswers>(
    type: Type,
    body: { signId: string },
  ): Observable<CredentialAnswers[Type]> {
    const url = joinUrl(this.baseUrl, `/sign/v1/credential/otp/${type}`);
    return this.http.post<CredentialAnswers[Type]>(url, body, { headers: JSON_HEADERS });
  }
}
