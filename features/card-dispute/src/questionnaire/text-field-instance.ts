import {
  type DynamicFormData,
  type DynamicFormRegistryService,
  InputElementInstance,
  type PageElementModel,
} from '@tx-q7700/forms';

const FEWEST_ROWS = 3;

/** The state of a text question. */
export class TextFieldInstance extends InputElementInstance {
  readonly numberOfRows: number;
  /** The pattern that the text must match. Empty if any text is allowed. */
  readonly regexPattern: string;
  /** Shown when characters were removed from the text. */
  readonly errorMessage: string;

  constructor(
    model: PageElementModel,
    data: DynamicFormData,
    readonly registry: DynamicFormRegistryService,
  ) {
    // Ignores validators that this version of the app doesn't know. The bank checks the answer anyway.
    const validators = model.validators?.filter(({ type }) => registry.genericValidators.has(type));
    super({ ...model, validators }, data, registry);
    const pattern = validators?.find(({ type }) => type === 'pattern');
    this.regexPattern = (pattern?.['regExp'] as string | undefined) ?? '';
    this.errorMessage = (pattern?.['errorMessage'] as string | undefined) ?? '';
    this.numberOfRows = this.calculateNumberOfRows(this.maxLength);
  }

  calculateNumberOfRows(maxLength?: number): number {
    return Math.max(FEWEST_ROWS, Math.round((maxLength ?? 0) / 100));
  }
}
