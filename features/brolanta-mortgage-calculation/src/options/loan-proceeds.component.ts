/*
 * Keeps the amount in one signal that both the input and the typing write to through store(). That
 * method turns the value into a number, drops repeats and emits the rest. The parent can therefore
 * bind the emitted amount back to `proceeds` without a loop.
 */
import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput, KitNumber } from '@tx-q7700/kit';
import { HIGHEST_AMOUNT, toAmount } from './amounts';

/** Field for the amount that is paid out to the customer, in whole kroner. */
@Component({
  selector: 'app-loan-proceeds',
  imports: [FormsModule, KitFormField, KitInput, KitNumber, TranslatePipe],
  template: `
    <kit-form-field
      [label]="'brolanta-mortgage-calculation.proceeds.enter-amount' | translate"
      [message]="message()"
      [hasError]="hasError()"
    >
      <input
        #field
        kitInput
        kitNumber
        data-testid="proceeds"
        placeholder="0"
        [max]="highest"
        [ngModel]="amount() || null"
        (ngModelChange)="store($event)"
      />
      <span slot="suffix">kr.</span>
    </kit-form-field>
  `,
  styles: `
    :host {
      display: block;
    }
    /* When the browser scrolls to the field, the message below it is visible, too. */
    input {
      scroll-margin-bottom: 4rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoanProceedsComponent {
  readonly proceeds = input<number>();
  readonly hasError = input(false, { transform: booleanAttribute });
  readonly message = input('');
  /** When this changes to true, the field gets the focus. */
  readonly focus = input(false, { transform: booleanAttribute });
  /** Emits each new amount, including the initial one. */
  readonly proceedsChange = output<number>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  /**
   * Undefined until the first amount is stored, so that an initial 0 counts as new and is emitted.
   */
  protected readonly amount = signal<number | undefined>(undefined);
  protected readonly highest = HIGHEST_AMOUNT;

  constructor() {
    effect(() => {
      const proceeds = this.proceeds();
      // Untracked because store() reads `amount`. Otherwise typing would run the effect again and
      // put the old input back: with an input of 5000, a typed 6000 would at once become 5000.
      if (proceeds !== undefined) untracked(() => this.store(proceeds));
    });
    afterRenderEffect(() => {
      // Needs the rendered element. Leaving `focus` at true doesn't take the focus again; it has
      // to become false first.
      if (this.focus()) this.field().nativeElement.focus();
    });
  }

  protected store(value: unknown): void {
    const amount = toAmount(value);
    // An emptied field counts as 0, so emptying it when the amount is 0 already emits nothing.
    if (amount === this.amount()) return;
    this.amount.set(amount);
    this.proceedsChange.emit(amount);
  }
}
