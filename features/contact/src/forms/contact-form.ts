import type { ValidatorFn } from '@angular/forms';
import type { ContactFormOptions } from '@tx-q7700/corvelle-sdk/host-apis';

export type ContactFormType = ContactFormOptions['type'];

export enum ControlType {
  DROPDOWN,
  TEXT_AREA,
  RADIOGROUP,
  INPUT_FIELD,
}

export interface FormOption {
  readonly label: string;
  readonly value: unknown;
}

/** A question of a form. All texts are translation keys. */
export interface FormInput {
  readonly controlType: ControlType;
  /** The name of the answer in the request. */
  readonly key: string;
  readonly labelKey: string;
  /** The initial answer. */
  readonly value: unknown;
  readonly validators: ValidatorFn[];
  readonly placeholder?: string;
  /** Only for dropdowns. */
  readonly options?: readonly string[];
  /** Only for radio groups. */
  readonly optionsKeyVal?: readonly FormOption[];
  readonly maxlength?: number;
  readonly type?: string;
}

export interface ReceiptInformation {
  readonly title: string;
  readonly subtitle: string;
  readonly buttonText: string;
}

/** The texts and the questions of a form. All texts are translation keys. */
export interface ContactForm {
  readonly title: string;
  readonly description: string;
  readonly receipt: ReceiptInformation;
  readonly formInputs: readonly FormInput[];
}
