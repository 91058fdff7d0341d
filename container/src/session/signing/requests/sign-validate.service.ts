/*
 * Checks a signature in two steps. `buildSignValidateNativeRequest` packs the PIN, the text and
 * the second factor into one encrypted result, and `validate` posts it. Between the two,
 * `SignEffects` makes sure that the page is still there and notes that the signature may count
 * from now on. The service itself keeps nothing from one step to the next.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { VALIDATE_FAILED } from '@tx-q7700/corvelle-sdk/host-apis';
import { catchError, defer, type Observable, throwError } from 'rxjs';
import { joinUrl, sha256Base64 } from '../../../core';
import { NativeHttpClient, SIGN_BASE_URL } from '../../../core/contract';
import { JwtService } from '../../login/crypto/jwt.service';
import type { SignValidateInput, SignValidationErrorCode } from '../contract';
import { failureText } from './failure-text';
import { JSON_HEADERS } from './json-headers';

interface SignValidateBody {
  readonly signId: string;
  /** The claims, signed with this phone's key and encrypted for the issuer. */
  readonly signResult: string;
}
/**
 * A refusal is a normal answer with `error` set to true, not a failed request. `SignEffects`
 * treats an answer of null as accepted.
 */
export interface SignValidateAnswer {
  readonly error: boolean;
  readonly errorCode?: SignValidationErrorCode;
}

/** Asks the signing service to check the PIN and the second factor. */
@Injectable({ providedIn: 'root' })
export class SignValidateService {
  private readonly baseUrl = inject(SIGN_BASE_URL);
  private readonly http = inject(NativeHttpClient);
  private readonly jwt = inject(JwtService);
  private readonly telemetry = inject(TelemetryService);

  buildSignValidateNativeRequest(input: SignValidateInput): Observable<SignValidateBody> {
    return defer(async () => {
      this.telemetry.trackUserAction({ type: 'cx1_sign_build_validate_request' });
      // The PIN and the text go into the package only as SHA-256 hashes in Base64. If either hash
      // fails, the observable fails and there is no body to send.
      const [pwd, sih] = await Promise.all([sha256Base64(input.pinCode), sha256Base64(input.signText)]);
      // Undefined fields are left out of the package.
      const signResult = await this.jwt.signAndEncrypt({
        count: '0',
        iss: '',
        pwd,
        sht: 'S256',
        sid: input.signId,
        sih,
        soch: input.otpKey,
        sore: input.otp,
        soty: input.signOtpType,
        sosn: input.signOtpSerialNumber,
        ssig: input.signedResponse,
      });
      return { signId: input.signId, signResult };
    });
  }

  validate(body: SignValidateBody): Observable<SignValidateAnswer | null> {
    // A failed request becomes a string of the form `VALIDATE_FAILED:status:body`. `SignEffects`
    // writes its own timeout in the same form, with status 0, so both reach its error handling
    // alike.
    return defer(() => {
      this.telemetry.trackUserAction({ type: 'cx1_sign_validate_sign_request' });
      const url = joinUrl(this.baseUrl, '/sign/v1/validate?lang=DA');
      return this.http.post<SignValidateAnswer | null>(url, body, { headers: JSON_HEADERS });
    }).pipe(catchError((error: HttpErrorResponse) => throwError(() => failureText(VALIDATE_FAILED, error))));
  }
}
