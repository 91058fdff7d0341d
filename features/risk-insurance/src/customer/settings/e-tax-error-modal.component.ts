/*
 * Shows a warning with a form for one number and hands the number back through the modal's result.
 * The close button and the submit button both end in `closeModal`, the first without an income.
 * `EIncomeService` waits for the modal to close and stores the income if there is one, so this
 * component writes nothing itself.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitFormField, KitIcon, KitInput, KitNumber, ModalRef } from '@tx-q7700/kit';

/**
 * Cancelling and submitting an empty field give the same result, an object without an income, and
 * the caller needn't tell them apart.
 */
export interface ETaxErrorModalResult {
  /** Per month, in kroner. Undefined if the customer typed none. */
  income?: number;
}

/** Asks for the monthly income if the tax authority can't provide it. */
@Component({
  selector: 'app-e-tax-error-modal',
  imports: [FormsModule, KitButton, KitEmptyState, KitFormField, KitIcon, KitInput, KitNumber, TranslatePipe],
  styles: `
    #close-button {
      display: flex;
      margin-inline-start: auto;
    }

    kit-empty-state {
      padding: 0;
    }

    form {
      display: grid;
      gap: var(--kit-space-s);
      justify-items: center;
      width: 100%;
      margin-top: var(--kit-space-s);
    }

    kit-form-field {
      width: 100%;
      text-align: start;
    }
  `,
  template: `
    <button
      id="close-button"
      kitButton
      type="button"
      iconOnly
      attentionLevel="4"
      class="plain"
      size="md"
      [attr.aria-label]="'risk-insurance.settings.e-income.alert.close' | translate"
      (click)="closeModal()"
    >
      <kit-icon name="close" />
    </button>
    <kit-empty-state
      iconName="warning"
      themeColor="warning"
      [title]="'risk-insurance.settings.e-income.alert.title' | translate"
      [subtitle]="'risk-insurance.settings.e-income.alert.subtitle' | translate"
    >
      <form (ngSubmit)="closeModalWithNewIncome()">
        <kit-form-field [label]="'risk-insurance.settings.e-income.alert.input-label' | translate">
          <input
            id="income-input"
            kitInput
            kitNumber
            name="income"
            size="md"
            [decimals]="0"
            [min]="0"
            [placeholder]="'risk-insurance.settings.e-income.alert.input-placeholder' | translate"
            [(ngModel)]="income"
          />
        </kit-form-field>
        <button id="ok-button" kitButton type="submit" attentionLevel="1">
          {{ 'risk-insurance.settings.e-income.alert.button' | translate }}
        </button>
      </form>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ETaxErrorModalComponent {
  /**
   * The token is a class and carries no type argument, so the type of the result has to be given
   * here.
   */
  private readonly modal = inject<ModalRef<ETaxErrorModalResult>>(ModalRef);

  /**
   * Null stands for an empty field. `ngModel` writes to the signal as the customer types.
   */
  protected readonly income = signal<number | null>(null);

  /**
   * `||` turns zero into undefined as well as null, so 0 counts as no income: 24,000 is passed on
   * as 24,000, but 0 as undefined. With `??`, zero would get through.
   */
  protected closeModalWithNewIncome(): void {
    this.closeModal({ income: this.income() || undefined });
  }

  /**
   * The close button calls this without a result. The modal still closes with an object, whose
   * `income` is then undefined.
   */
  protected closeModal(result?: ETaxErrorModalResult): void {
    void this.modal.close({ income: result?.income });
  }
}
