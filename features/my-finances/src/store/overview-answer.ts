import { HttpErrorResponse } from '@angular/common/http';
import type { Action } from '@ngrx/store';
import { catchError, map, of, type OperatorFunction, pipe } from 'rxjs';
import { type BffResponse, type ViewFilter, WealthActions } from '../contract';
import { WealthMessageUtil } from './wealth-message.util';

const NO_ACCESS = 'NoSysMenu';
/** The reasons why the bank can't show a customer's finances. The page has a text for each of them. */
const REASONS = ['MORE_THAN_ONE_HOB_AGREEMENT', 'NO_HOB_AGREEMENTS', 'CPR_CVR_NOT_PRIVATE_CUSTOMER', NO_ACCESS];

/** Converts an answer for the overview, or its failure, into a store action. */
export const toOverviewAction = (viewFilter?: ViewFilter): OperatorFunction<BffResponse, Action> =>
  pipe(
    map((bffResponse) =>
      WealthMessageUtil.hasBlockingErrors(bffResponse.wealthItemResponse.messages)
        ? WealthActions.bffResponseFailed()
        : WealthActions.bffResponseSuccess({ bffResponse, viewFilter }),
    ),
    catchError((error: unknown) => of(toFailure(error))),
  );

function toFailure(error: unknown): Action {
  if (!(error instanceof HttpErrorResponse)) return WealthActions.bffResponseFailed();
  const errorMessageId =
    REASONS.find((reason) => WealthMessageUtil.hasOpaMessage(error, reason)) ??
    (WealthMessageUtil.hasErrorMessage(error, 403) ? NO_ACCESS : undefined);
  return errorMessageId
    ? WealthActions.bffResponseFailedWithMessage({ errorMessageId })
    : WealthActions.bffResponseFailed();
}
