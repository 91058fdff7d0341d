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

/** One question; all its texts are translation keys. */
export interface FormInput {
  readonly controlType: ControlType;
  /** Names the answer in what is sent. */
  readonly key: string;
  readonly labelKey: string;
  /** The answer that stands there already. */
  readonly value: unknown;
  readonly validators: ValidatorFn[];
  readonly placeholder?: string;
  /** Only a dropdown has them. */
  readonly options?: readonly string[];
  /** Only a radio group has them. */
  readonly optionsKeyVal?: readonly FormOption[];
  readonly maxlength?: number;
  readonly type?: string;
}

export interface ReceiptInformation {
  readonly title: string;
  readonly subtitle: string;
  readonly buttonText: string;
}

/** What a form asks and says; all its texts are translation keys. */
export interface ContactForm {
  readonly title: string;
  readonly description: string;
  readonly receipt: ReceiptInformation;
  readonly formInputs: readonly FormInput[];
}
