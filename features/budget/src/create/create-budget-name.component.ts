/*
 * Holds the name in a form control, checks it and hands it to the shared controller before the
 * accounts step opens. Enter in the field clicks the button, so keyboard and mouse take the same
 * path through `kitNext` to `goOn`. The accounts are requested when this step opens, so they can
 * load while the customer types.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitFooter,
  KitFormField,
  KitIcon,
  KitInput,
  KitNext,
  KitPage,
  KitProgressCircle,
  Overlays,
} from '@tx-q7700/kit';
import { BudgetRoute, CreateBudgetRoute } from '../contract';
import { CreateBudgetController } from './create-budget.controller';

/** Letters of all languages, digits and common punctuation. */
const NAME = /^[\p{L}\p{M}\p{N} .,:;!?&+%()/'"’–-]*$/u;

/** Step 1: asks for the budget's name. */
@Component({
  selector: 'app-create-budget-name',
  imports: [
    KitButton,
    KitFooter,
    KitFormField,
    KitIcon,
    KitInput,
    KitNext,
    KitPage,
    KitProgressCircle,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  styleUrl: './steps.css',
  template: `
    <kit-page [title]="'micro.budget.create-budget.page-title' | translate">
      <kit-progress-circle size="sm" themeColor="success" [value]="50">1/2</kit-progress-circle>
      <div>
        <h3>{{ 'micro.budget.create-budget.naming-step.title' | translate }}</h3>
        <p class="kit-muted">{{ 'micro.budget.create-budget.naming-step.sub-title' | translate }}</p>
      </div>
      <kit-form-field
        [label]="'micro.budget.create-budget.naming-step.budget-name-label' | translate"
        [hasError]="name.hasError('pattern')"
        [message]="
          name.hasError('pattern') ? ('micro.budget.create-budget.naming-step.budget-name-invalid' | translate) : ''
        "
      >
        <input
          kitInput
          enterkeyhint="next"
          [placeholder]="'micro.budget.create-budget.naming-step.budget-name-placeholder' | translate"
          [formControl]="name"
          (keydown.enter)="next.click()"
        />
      </kit-form-field>
      <kit-footer>
        <button #next kitButton size="lg" [kitNext]="name" (next)="goOn()">
          {{ 'micro.budget.create-budget.next-btn' | translate }}<kit-icon name="arrow-more" />
        </button>
      </kit-footer>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreateBudgetNameComponent {
  private readonly createBudgetController = inject(CreateBudgetController);
  private readonly overlays = inject(Overlays);
  /**
   * Starts with the stored name, so it is still there when the customer comes back from step 2.
   * `required` rejects an empty field, `/\S/` rejects a name of spaces only, and `NAME` rejects
   * other characters, such as `<`. Angular's pattern validator accepts an empty value, so an empty
   * field shows no message about invalid characters. Both patterns report the error `pattern` and
   * therefore share one message.
   */
  protected readonly name = new FormControl(this.createBudgetController.state().name, {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(/\S/), Validators.pattern(NAME)],
  });

  constructor() {
    this.createBudgetController.refreshAccounts(); // for the next step
  }

  protected goOn(): void {
    // The name must be stored before the navigation, because step 2 returns to this step if it
    // finds none. Trimming makes " Ferie " into "Ferie", and `/\S/` ensures that a valid name is
    // not empty afterwards.
    this.createBudgetController.nextBtnBudgetNameClicked(this.name.value.trim());
    void this.overlays.navigateToModal(`/${BudgetRoute.create}/${CreateBudgetRoute.BUDGET_ACCOUNT}`);
  }
}
