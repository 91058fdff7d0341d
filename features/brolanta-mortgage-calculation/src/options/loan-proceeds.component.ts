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

/** How much the customer wants paid out, in whole kroner. */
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
    /* What the field says about the amount comes into view with it. */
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
  /** Turning true moves the keyboard here. */
  readonly focus = input(false, { transform: booleanAttribute });
  /** Tells each amount, also the one that is set first. */
  readonly proceedsChange = output<number>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  protected readonly amount = signal<number | undefined>(undefined);
  protected readonly highest = HIGHEST_AMOUNT;

  constructor() {
    effect(() => {
      const proceeds = this.proceeds();
      if (proceeds !== undefined) untracked(() => this.store(proceeds));
    });
    afterRenderEffect(() => {
      if (this.focus()) this.field().nativeElement.focus();
    });
  }

  protected store(value: unknown): void {
    const amount = toAmount(value);
    if (amount === this.amount()) return;
    this.amount.set(amount);
    this.proceedsChange.emit(amount);
  }
}
