/*
 * Shapes of what goes to and comes from the gateway for a mortgage calculation: scenarios,
 * settings, loan terms, outcomes, sharing and explanatory texts. They are interfaces only, so
 * nothing is checked at run time, and an answer that lacks a field still passes as its type. A
 * scenario is created from whatever is known, answered with loan calculations that hold allowed
 * and selected terms, and updated by sending a selection back.
 */
import type { Given } from '@tx-q7700/corvelle-sdk';

/**
 * Requests and answers of the partner's gateway, which may send more fields than these. Periods are ISO 8601 durations
 * such as "P30Y".
 */

interface DisplayText {
  readonly displayText: string;
}

export interface MessageSection {
  readonly sectionTitle: string;
  readonly informationMessages: readonly DisplayText[];
}

interface LoanInformation {
  readonly informationMessageSections: readonly MessageSection[];
}

export interface InformationMessagesAnswer {
  readonly calculationInformationMessageSection: readonly MessageSection[];
  /**
   * A list, though toGroups in the messages service reads only its first entry; an empty list
   * leads to no group for the new loan.
   */
  readonly calculationNewLoanInformation: readonly LoanInformation[];
  readonly calculationEffectiveLoanInformation: readonly LoanInformation[];
}

export interface GlossaryAnswer {
  readonly calculationGlossary: readonly { readonly term: string; readonly explanation: string }[];
}

export interface LoanProductCharacteristicsAnswer {
  readonly informationMessageSections: readonly {
    /**
     * Picks out a section: the characteristics service shows the one with the id
     * 'main-loan-product-characteristics' and passes over the others.
     */
    readonly id: string;
    readonly informationMessages: readonly DisplayText[];
  }[];
}

export interface CalculationSettingsAnswer {
  readonly realPropertyInformation: {
    /** The partner's estimate of the property's value. */
    readonly realPropertyValue?: number;
    readonly effectiveLoans: readonly {
      readonly id: Given;
      readonly loanProductDisplayName: string;
      readonly principalAmountOutstanding: number;
    }[];
  };
  readonly proceedsConstraint?: { readonly minimum?: number };
}

export interface CreateOutcomeBody {
  readonly selfServiceLoanCalculationScenarioId: string;
  readonly selfServiceLoanCalculationId: string;
}

export interface ShareCalculationBody {
  readonly selfServiceLoanCalculationScenarioId: string;
  readonly selfServiceLoanCalculationId: string;
  readonly mailInput: { readonly subject: string; readonly content: string };
}

export interface ShareTermsAnswer {
  readonly title: string;
  readonly text: string;
}

/**
 * Every field is optional, so a reader must cope with a missing one; the mock handler, for
 * instance, does not count an absent realPropertyValue as too low.
 */
export interface CreateScenarioBody {
  readonly bqEffectiveLoanIds?: readonly Given[];
  readonly refNumber?: string;
  readonly scenarioType?: string;
  readonly bqNewLoanProductId?: string;
  readonly tenorPeriod?: string;
  readonly interestOnlyPeriod?: string;
  readonly realPropertyId?: Given;
  readonly proceeds?: number;
  readonly realPropertyValue?: number;
}

/**
 * Compare these as durations, not as text: "P5Y" sorts after "P30Y" as a string, though five years
 * are shorter than thirty.
 */
export interface PeriodRange {
  readonly minPeriod: string;
  readonly maxPeriod: string;
}

/** A loan that the partner offers, with the allowed and the selected terms. */
export interface LoanCalculation {
  readonly loanCalculationId: string;
  readonly displayName: string;
  readonly allowedTenorPeriods: PeriodRange;
  readonly allowedInterestOnlyPeriods: PeriodRange;
  /** Only for loans with an adjustable rate. */
  readonly allowedAdjustableInterestRatePeriods?: readonly string[];
  readonly selectedTenorPeriod: string;
  readonly selectedInterestOnlyPeriod: string;
  readonly selectedAdjustableInterestRatePeriod?: string;
  readonly selectedProceeds: number;
  readonly selectedRealPropertyValue: number;
  readonly allowedProceeds: { readonly minAmount?: number };
}

export interface ScenarioAnswer {
  readonly scenarioDisplayName: string;
  readonly selfServiceCalculationScenarioId?: string;
  readonly scenarioType?: string;
  readonly loanCalculations: readonly LoanCalculation[];
  /** The customer's present loans. */
  readonly effectiveLoans: readonly { readonly displayName: string }[];
  /** The partner's estimate of the property's value. */
  readonly bqRealPropertyValue: number;
}

/**
 * Holds a whole selection rather than a change to one: except for the adjustable-rate period, each
 * field must be present, under the same name as in LoanCalculation.
 */
export interface UpdateScenarioBody {
  readonly selectedTenorPeriod: string;
  readonly selectedInterestOnlyPeriod: string;
  readonly selectedAdjustableInterestRatePeriod?: string;
  readonly selectedProceeds: number;
  readonly selectedRealPropertyValue: number;
}
