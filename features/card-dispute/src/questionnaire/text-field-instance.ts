import {
  type DynamicFormData,
  type DynamicFormRegistryService,
  InputElementInstance,
  type PageElementModel,
} from '@tx-q7700/forms';

const FEWEST_ROWS = 3;

/** The state of a question for a text. */
export class TextFieldInstance extends InputElementInstance {
  readonly numberOfRows: number;
  /** What the text may hold, empty for anything. */
  readonly regexPattern: string;
  /** What the customer reads when something was taken out of his text. */
  readonly errorMessage: string;

  constructor(
    model: PageElementModel,
    data: DynamicFormData,
    readonly registry: DynamicFormRegistryService,
  ) {
    // A rule that this version of the app doesn't know is left to the bank.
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
