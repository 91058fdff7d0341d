import type { HttpErrorResponse } from '@angular/common/http';
import type { TranslateService } from '@ngx-translate/core';
import type { Overlays, ToastConfig } from '@tx-q7700/kit';
import { WealthCategory, type WealthMessage } from '../contract/wealth-items';

type Messages = readonly WealthMessage[] | null | undefined;

const UNAVAILABLE = ['PENSION_UNAVAILABLE', 'CUSTODY_ACCOUNT_UNAVAILABLE', 'MORTGAGE_UNAVAILABLE'];

/** What the gateway's messages and errors mean, and the toasts of the application. */
export const WealthMessageUtil = {
  /** Without accounts there is no overview. */
  hasBlockingErrors: (messages: Messages): boolean =>
    !!messages?.some(({ type, category }) => type === 'ERROR' && category === WealthCategory.ACCOUNT),

  hasUnavailableCodes: (messages: Messages): boolean =>
    !!messages?.some(({ messageCode }) => UNAVAILABLE.includes(messageCode)),

  hasErrorMessage: ({ error, status }: HttpErrorResponse, expected: number): boolean => !!error && status === expected,

  /** The code is in brackets in a text, or in a field of the gateway's usual answer. */
  hasOpaMessage({ error }: HttpErrorResponse, code: string): boolean {
    if (typeof error === 'string') return error.includes(`[${code}]`);
    const { messageId, detail } = (error ?? {}) as { messageId?: unknown; detail?: unknown };
    return [messageId, detail].some((text) => typeof text === 'string' && text.includes(code));
  },

  /** `key` may also be a text that is translated already. */
  showGenericToast(
    key: string,
    messageType: ToastConfig['messageType'],
    translate: TranslateService,
    overlays: Overlays,
  ): void {
    overlays.showToast({ message: translate.instant(key) as string, messageType, durationInMs: 4000 });
  },
};
