import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type {
  AccountStatement,
  PensionAdvisor,
  PensionSavingsCustomer,
  PensionSavingsResponse,
  SavingsItem,
} from './records';

/** Requests to the gateway, and their answers. */
export const PensionSavingsActions = createActionGroup({
  source: 'prg/PensionSavings',
  events: {
    pensionSavingsRequest: emptyProps(),
    pensionSavingsResponse: props<{ pensionSavings: PensionSavingsResponse }>(),
    pensionSavingsFailed: emptyProps(),

    savingsItemWithDetailsRequest: props<{ id: string }>(),
    savingsItemWithDetailsResponse: props<{ savingsItem: SavingsItem }>(),
    savingsItemWithDetailsFailed: emptyProps(),

    customerRequest: emptyProps(),
    customerResponse: props<{ customer: PensionSavingsCustomer }>(),
    customerFailed: emptyProps(),

    accountStatementRequest: props<{ id: string }>(),
    accountStatementResponse: props<{ accountStatement?: AccountStatement }>(),
    accountStatementFailed: emptyProps(),

    advisorRequest: emptyProps(),
    advisorResponse: props<{ advisor?: PensionAdvisor }>(),
    advisorFailed: emptyProps(),
  },
});
