/*
 * Edits one asset in a modal form and hands the outcome back to whoever opened it, without storing
 * anything itself. The optional `value` input selects the mode: without it the form starts empty
 * and the main button closes with `Add`. With it the form is filled on init, and the buttons close
 * with `Edit` or `Delete`. Both ways end in `close`, which reads the controls and resolves the
 * modal with a `WealthItemResult`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitInput, KitNext, KitNumber, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { ListValue, ListValueForm } from '../contract';
import { FormFieldComponent } from './form-field.component';

/**
 * The two names are keys of the form group and are also used by the template. `ngOnInit` and
 * `close` write them out as `description` and `value`, so a new name here must be changed there
 * too.
 */
const DESCRIPTION_CONTROL_NAME = 'description';
const VALUE_CONTROL_NAME = 'value';

/**
 * The texts end up in the telemetry of the wealth list, for example `inp_wealth_add`. Changing one
 * changes the name of the tracked action.
 */
export enum WealthItemAction {
  Add = 'add',
  Edit = 'edit',
  Delete = 'delete',
}

export interface WealthItemResult {
  action: WealthItemAction;
  /**
   * The id is left to the opener, which creates one for a new asset and keeps the existing one on
   * an edit.
   */
  value: Omit<ListValue, 'id'>;
}

/** Lets the customer add, change or delete one of his assets. */
@Component({
  selector: 'tmq-oip-wealth-item-drawer',
  imports: [
    FormFieldComponent,
    KitButton,
    KitFooter,
    KitInput,
    KitNext,
    KitNumber,
    KitTitle,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <kit-title>{{ value()?.description ?? form()?.addBtnText }}</kit-title>
    <form class="kit-stack" novalidate [formGroup]="controls" (keydown.enter)="main.click(); $event.preventDefault()">
      <tmq-oip-form-field
        [label]="'investmentProfiling.wealth.item.description' | translate"
        [hasError]="hasError(DESCRIPTION_CONTROL_NAME)"
        [message]="
          hasError(DESCRIPTION_CONTROL_NAME) ? ('investmentProfiling.wealth.item.descriptionMissing' | translate) : ''
        "
      >
        <input
          kitInput
          id="wea-item-description"
          [attr.maxlength]="form()?.maxCharacters || null"
          [formControlName]="DESCRIPTION_CONTROL_NAME"
          [placeholder]="descriptionPlaceholder()"
          (input)="controls.controls[DESCRIPTION_CONTROL_NAME].markAsTouched()"
        />
      </tmq-oip-form-field>
      <tmq-oip-form-field
        [label]="'investmentProfiling.wealth.item.value' | translate"
        [hasError]="hasError(VALUE_CONTROL_NAME)"
        [message]="hasError(VALUE_CONTROL_NAME) ? ('investmentProfiling.wealth.item.valueMissing' | translate) : ''"
      >
        <input
          kitInput
          kitNumber
          id="wea-item-value"
          [formControlName]="VALUE_CONTROL_NAME"
          [min]="allowNegative() ? -1 : 0"
          [placeholder]="valueInputPlaceholder()"
          (input)="controls.controls[VALUE_CONTROL_NAME].markAsTouched()"
        />
      </tmq-oip-form-field>
      @if (tipText()) {
        <p class="kit-text-sm kit-muted">{{ tipText() }}</p>
      }
    </form>
    <kit-footer>
      @if (isEditDelete()) {
        <button
          kitButton
          size="lg"
          attentionLevel="3"
          themeColor="danger"
          id="wea-delete"
          (click)="close(Action.Delete)"
        >
          {{ 'investmentProfiling.wealth.btn.delete' | translate }}
        </button>
      }
      <button
        #main
        kitButton
        size="lg"
        id="wea-save"
        [kitNext]="controls"
        (next)="close(isEditDelete() ? Action.Edit : Action.Add)"
      >
        {{
          (isEditDelete() ? 'investmentProfiling.wealth.btn.save' : 'investmentProfiling.wealth.btn.add') | translate
        }}
      </button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WealthItemDrawerComponent implements OnInit {
  private readonly modal = inject<ModalRef<WealthItemResult>>(ModalRef);

  readonly form = input<ListValueForm | null>();
  /** Undefined for a new asset. */
  readonly value = input<ListValue>();

  protected readonly Action = WealthItemAction;
  protected readonly DESCRIPTION_CONTROL_NAME = DESCRIPTION_CONTROL_NAME;
  protected readonly VALUE_CONTROL_NAME = VALUE_CONTROL_NAME;
  /**
   * `required` alone accepts a description of spaces, so the pattern also demands one visible
   * character. For the amount, `required` rejects null but accepts 0.
   */
  protected readonly controls = new FormGroup({
    [DESCRIPTION_CONTROL_NAME]: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.pattern(/\S/)],
    }),
    [VALUE_CONTROL_NAME]: new FormControl<number | null>(null, Validators.required),
  });

  protected readonly isEditDelete = computed(() => !!this.value());
  protected readonly descriptionPlaceholder = computed(() => this.form()?.descriptionPlaceholder ?? '');
  protected readonly valueInputPlaceholder = computed(() => this.form()?.valueInputPlaceholder ?? '');
  protected readonly allowNegative = computed(() => !!this.form()?.allowNegative);
  protected readonly tipText = computed(() => this.form()?.tipText);

  /**
   * Inputs aren't set yet in the constructor, so the form is filled here. `setValue` throws unless
   * it gets every control of the group. This runs once, so a later change of `value` doesn't
   * overwrite what the customer has typed.
   */
  ngOnInit(): void {
    const value = this.value();
    if (value) this.controls.setValue({ description: value.description, value: value.amount });
  }

  /**
   * An untouched new form shows no errors. The inputs mark their control as touched while typing,
   * so that an emptied field shows its message before it loses the focus.
   */
  protected hasError(name: typeof DESCRIPTION_CONTROL_NAME | typeof VALUE_CONTROL_NAME): boolean {
    const { invalid, touched } = this.controls.controls[name];
    return invalid && touched;
  }

  /**
   * The delete button calls this directly, whatever the state of the form. The amount can then be
   * null, which becomes 0. A description such as " Haus " is returned as "Haus".
   */
  protected close(action: WealthItemAction): void {
    const { description, value } = this.controls.getRawValue();
    void this.modal.close({ action, value: { description: description.trim(), amount: value ?? 0 } });
  }
}
