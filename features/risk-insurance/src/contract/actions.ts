import { createAction, props } from '@ngrx/store';
import type {
  AccountResponse,
  Advisor,
  DebtResponse,
  EIncomeResponse,
  HttpStatusCode,
  Income,
  RiskInsuranceCustomer,
  RiskInsuranceResponse,
} from './records';

enum RiskInsuranceActionTypes {
  riskInsuranceRequest = '[prg/RiskInsurance] riskInsuranceRequest',
  riskInsuranceResponse = '[prg/RiskInsurance] riskInsuranceResponse',
  riskInsuranceFailed = '[prg/RiskInsurance] riskInsuranceFailed',
  debtRequest = '[prg/RiskInsurance] debtRequest',
  debtResponse = '[prg/RiskInsurance] debtResponse',
  debtFailed = '[prg/RiskInsurance] debtFailed',
  advisorRequest = '[prg/RiskInsurance] advisorRequest',
  advisorResponse = '[prg/RiskInsurance] advisorResponse',
  advisorFailed = '[prg/RiskInsurance] advisorFailed',
  accountRequest = '[prg/RiskInsurance] accountRequest',
  accountResponse = '[prg/RiskInsurance] accountResponse',
  accountFailed = '[prg/RiskInsurance] accountFailed',
  updateRiskInsuranceCustomers = '[prg/RiskInsurance] updateRiskInsuranceCustomers',
}

/** Requests to the gateway, and their answers. */
export const RiskInsuranceActions = {
  riskInsuranceRequest: createAction(RiskInsuranceActionTypes.riskInsuranceRequest),
  riskInsuranceResponse: createAction(
    RiskInsuranceActionTypes.riskInsuranceResponse,
    props<{ riskInsurances: RiskInsuranceResponse }>(),
  ),
  riskInsuranceFailed: createAction(RiskInsuranceActionTypes.riskInsuranceFailed, props<{ error: HttpStatusCode }>()),

  debtRequest: createAction(RiskInsuranceActionTypes.debtRequest),
  debtResponse: createAction(RiskInsuranceActionTypes.debtResponse, props<{ debt: DebtResponse }>()),
  debtFailed: createAction(RiskInsuranceActionTypes.debtFailed),

  advisorRequest: createAction(RiskInsuranceActionTypes.advisorRequest),
  advisorResponse: createAction(RiskInsuranceActionTypes.advisorResponse, props<{ advisor?: Advisor }>()),
  advisorFailed: createAction(RiskInsuranceActionTypes.advisorFailed),

  accountRequest: createAction(RiskInsuranceActionTypes.accountRequest, props<{ bban: string }>()),
  accountResponse: createAction(
    RiskInsuranceActionTypes.accountResponse,
    props<{ bban: string; account: AccountResponse }>(),
  ),
  accountFailed: createAction(RiskInsuranceActionTypes.accountFailed),

  /** The one or two customers that the adviser's page shows. */
  updateRiskInsuranceCustomers: createAction(
    RiskInsuranceActionTypes.updateRiskInsuranceCustomers,
    props<{ customers: RiskInsuranceCustomer[] }>(),
  ),
};

/** Whether the container currently shows the application. */
export const VisibilityActions = {
  visible: createAction('[prg/RiskInsurance] visible', props<{ visible?: boolean }>()),
};

enum IncomeActionTypes {
  changePrimaryCustomerIncome = '[prg/RiskInsurance] changePrimaryCustomerIncome',
  changeSecondaryCustomerIncome = '[prg/RiskInsurance] changeSecondaryCustomerIncome',
  eIncomeRequest = '[prg/RiskInsurance] eIncomeRequest',
  eIncomeResponse = '[prg/RiskInsurance] eIncomeResponse',
  eIncomeFailed = '[prg/RiskInsurance] eIncomeFailed',
}

export const IncomeActions = {
  changePrimaryCustomerIncome: createAction(IncomeActionTypes.changePrimaryCustomerIncome, props<{ income: Income }>()),
  changeSecondaryCustomerIncome: createAction(
    IncomeActionTypes.changeSecondaryCustomerIncome,
    props<{ income: Income }>(),
  ),
  /** Asks for the incomes of both customers, as the tax authority knows them. */
  eIncomeRequest: createAction(IncomeActionTypes.eIncomeRequest, props<{ incomeMustBeNewerThan?: string }>()),
  eIncomeResponse: createAction(IncomeActionTypes.eIncomeResponse, props<{ eIncome: EIncomeResponse }>()),
  eIncomeFailed: createAction(IncomeActionTypes.eIncomeFailed),
};
