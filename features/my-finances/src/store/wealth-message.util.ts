import type { HttpErrorResponse } from '@angular/common/http';
import type { TranslateService } from '@ngx-translate/core';
import type { Overlays, ToastConfig } from '@tx-q7700/kit';
import { WealthCategory, type WealthMessage } from '../contract/wealth-items';

type Messages = readonly WealthMessage[] | null | undefined;

const UNAVAILABLE = ['PENSION_UNAVAILABLE', 'CUSTODY_ACCOUNT_UNAVAILABLE', 'MORTGAGE_UNAVAILABLE'];

/** Interprets the gateway's messages and errors, and shows toasts. */
export const WealthMessageUtil = {
  /** Without the accounts, the overview can't be shown. */
  hasBlockingErrors: (messages: Messages): boolean =>
    !!messages?.some(({ type, category }) => type === 'ERROR' && category === WealthCategory.ACCOUNT),

  hasUnavailableCodes: (messages: Messages): boolean =>
    !!messages?.some(({ messageCode }) => UNAVAILABLE.includes(messageCode)),

  hasErrorMessage: ({ error, status }: HttpErrorResponse, expected: number): boolean => !!error && status === expected,

  /** Finds the code in brackets in a plain text, or in a field of the gateway's error object. */
  hasOpaMessage({ error }: HttpErrorResponse, code: string): boolean {
    if (typeof error === 'string') return error.includes(`[${code}]`);
    const { messageId, detail } = (error ?? {}) as { messageId?: unknown; detail?: unknown };
    return [messageId, detail].some((text) => typeof text === 'string' && text.includes(code));
  },

  /** `key` may also be a text that is already translated. */
  showGenericToast(
    key: string,
    messageType: ToastConfig['messageType'],
    translate: TranslateService,
    overlays: Overlays,
  ): void {
    overlays.showToast({ message: translate.instant(key) as string, messageType, durationInMs: 4000 });
  },
};
