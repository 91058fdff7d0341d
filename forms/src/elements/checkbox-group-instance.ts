/*
 * Holds the ticks of a checkbox group and reports changes as events. The ticks start from the
 * stored answer. Each change emits the whole list of ticked values, followed by the validity if it
 * has changed.
 */
import { Subject } from 'rxjs';
import type { DynamicFormData, OptionModel, PageElementEvent, PageElementInstance, PageElementModel } from '../models';

export interface CheckboxGroupModel extends PageElementModel {
  key: string;
  label?: string;
  options: readonly OptionModel[];
}

/** Stores which options of a checkbox group are ticked. */
export class CheckboxGroupInstance implements PageElementInstance<CheckboxGroupModel> {
  private readonly events = new Subject<PageElementEvent>();
  readonly events$ = this.events.asObservable();
  readonly required: boolean;
  readonly selected: Map<string, boolean>;

  constructor(
    readonly model: CheckboxGroupModel,
    data: DynamicFormData,
  ) {
    this.required = model.validators?.some(({ type }) => type === 'required') ?? false;
    const stored = data[model.key];
    // Takes the values from the model, so stored values that are no longer options are dropped.
    // Anything but an array means that nothing is ticked.
    this.selected = new Map(model.options.map(({ value }) => [value, Array.isArray(stored) && stored.includes(value)]));
  }

  /**
   * The validity must be read before the change. In a required group the first tick emits data and
   * `valid: true`, a second tick only data.
   */
  onOptionValueChange(value: string, isTicked: boolean): void {
    const wasValid = this.isValid();
    this.selected.set(value, isTicked);
    this.events.next({ type: 'data', data: { [this.model.key]: this.ticked() } });
    if (this.isValid() !== wasValid) this.events.next({ type: 'validity', valid: !wasValid });
  }

  isValid(): boolean {
    return !this.required || this.ticked().length > 0;
  }

  /**
   * Goes through the options, so the answer has their order and not the order of ticking.
   */
  private ticked(): string[] {
    return this.model.options.map(({ value }) => value).filter((value) => this.selected.get(value));
  }
}
