import { inject, Injectable } from '@angular/core';
import { isSignOutcomeUnknown, type SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom } from 'rxjs';
import { SigningService, type SignPurpose } from '../../session/contract';

@Injectable({ providedIn: 'root' })
export class SigningUtilService {
  private readonly signing = inject(SigningService);

  /** Has the customer sign, and tells how that ended; `onUnknown` hears of an error after which the signature may count. */
  async userSigning(
    title: string,
    signId: string,
    signType: `${SignPurpose}`,
    onUnknown?: (error: SignResult) => void,
  ): Promise<SignResult['type']> {
    const result = await firstValueFrom(this.signing.sign({ title, signId, signType }));
    if (result.type === 'error' && isSignOutcomeUnknown(result)) onUnknown?.(result);
    return result.type;
  }
}
