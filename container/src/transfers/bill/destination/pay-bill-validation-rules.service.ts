/*
 * Builds, from the slip type table, the validators and length bounds for the fields of each slip
 * type. The record is built once per service instance, and the validators call the giro and
 * creditor services only when a form runs them. A slip type without a payment id gets an empty
 * validator list for that field, which the form takes as the sign to hide it.
 */
import { inject, Injectable } from '@angular/core';
import { type AsyncValidatorFn, type ValidatorFn, Validators } from '@angular/forms';
import { GiroService, SlipTypeTable } from '../giro.service';
import { cardTypesWithCreditorName, CreditorLookupService } from './creditor-lookup.service';

interface FieldRules {
  /** Empty if this type of slip doesn't have the field. */
  readonly formValidation: readonly ValidatorFn[];
  readonly minLength: number;
  readonly maxLength: number;
}
interface CardTypeRules {
  readonly cardType: FieldRules;
  readonly paymentId: FieldRules;
  readonly creditorId: FieldRules & { readonly formValidationAsync: AsyncValidatorFn | null };
}

/**
 * Without bounds, both lengths default to 0 and the validator list stays empty. The two-character
 * type 71 gets 2 and 2, so exactly two characters are accepted.
 */
const rulesFor = (
  { minLength, maxLength } = { minLength: 0, maxLength: 0 },
  ...more: readonly ValidatorFn[]
): FieldRules => ({
  minLength,
  maxLength,
  formValidation: maxLength
    ? [Validators.required, Validators.minLength(minLength), Validators.maxLength(maxLength), ...more]
    : [],
});

/** The validation rules for the numbers of each type of payment slip. */
@Injectable()
export class PayBillValidationRulesService {
  private readonly creditors = inject(CreditorLookupService);
  private readonly giro = inject(GiroService);

  private readonly rules: Readonly<Record<string, CardTypeRules>> = Object.fromEntries(
    SlipTypeTable.map(({ type, paymentId, accountId }): [string, CardTypeRules] => {
      // An empty value passes here, so that only the required error applies to it. The assertion
      // on paymentId holds because rulesFor drops this validator for slips without a payment id.
      const hasCheckDigit: ValidatorFn = ({ value }) =>
        !value || this.giro.modulusCheck(value as string, paymentId!.modulus) ? null : { modulus: true };
      return [
        type,
        {
          cardType: rulesFor({ minLength: type.length, maxLength: type.length }),
          paymentId: rulesFor(paymentId, hasCheckDigit),
          creditorId: {
            ...rulesFor(accountId),
            formValidationAsync: cardTypesWithCreditorName.includes(type)
              ? ({ value }) => this.creditors.validate({ cardType: type, creditorId: value as string })
              : null,
          },
        },
      ];
    }),
  );

  /**
   * Returns the same object on each call, so the rules passed to the form change only with the
   * slip type.
   */
  getValidationRules(): Readonly<Record<string, CardTypeRules>> {
    return this.rules;
  }
}
