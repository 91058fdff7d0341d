/*
 * Keeps the property value in use and lets a press on the card replace it. A value comes from the
 * input or from the drawer, and both go through select, which stores it and tells the parent. The
 * partner's value is kept beside it so that the card can say whether the amount is the estimate or
 * a custom one.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem, Overlays } from '@tx-q7700/kit';
import type { RealPropertyValue } from './real-property-value';
import { SelectRealPropertyValueComponent } from './select-real-property-value.component';

/** Shows the property value that the calculation uses. The customer can press it to choose another value. */
@Component({
  selector: 'app-real-property-value',
  imports: [AmountPipe, KitCard, KitItem, TranslatePipe],
  template: `
    @if (!hidden()) {
      <kit-card>
        <kit-item selectable disclosure="arrow-more" data-testid="real-property-value" (click)="choose()">
          <h3>{{ 'brolanta-mortgage-calculation.proceeds.real-property-value' | translate }}</h3>
          <p>
            {{
              (selected() === 0 || selected() === partnerValue()
                ? 'brolanta-mortgage-calculation.proceeds.estimated-real-property-value'
                : 'brolanta-mortgage-calculation.proceeds.custom-estimated-real-property-value'
              ) | translate
            }}
          </p>
          @if (selected(); as amount) {
            <span slot="end" class="kit-amount">{{ { amount } | amount: { digitsInfo: '1.0-0' } }}</span>
          }
        </kit-item>
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RealPropertyValueComponent {
  readonly realPropertyValue = input<RealPropertyValue>();
  /** True until the page has a value to show. */
  readonly hidden = input(true, { transform: booleanAttribute });
  /** Emits each new value, including the initial one. */
  readonly realPropertyValueChange = output<number>();

  private readonly overlays = inject(Overlays);
  protected readonly partnerValue = signal(0);
  /**
   * Undefined until the first input arrives, so that even a first value of 0 differs from it and
   * is emitted.
   */
  protected readonly selected = signal<number | undefined>(undefined);

  constructor() {
    effect(() => {
      const value = this.realPropertyValue();
      if (!value) return;
      const { bqRealPropertyValue, selectedRealPropertyValue } = value;
      this.partnerValue.set(bqRealPropertyValue);
      // With an estimate of 2,000,000 and a selected value of 0, this selects 2,000,000. The
      // select method reads the selected signal; without untracked, a choice in the drawer would
      // run the effect again and put the input's value back.
      untracked(() => this.select(selectedRealPropertyValue > 0 ? selectedRealPropertyValue : bqRealPropertyValue));
    });
  }

  protected async choose(): Promise<void> {
    const realPropertyValue: RealPropertyValue = {
      bqRealPropertyValue: this.partnerValue(),
      selectedRealPropertyValue: this.selected() ?? 0,
    };
    const drawer = this.overlays.showModal<number>({
      component: SelectRealPropertyValueComponent,
      componentProps: { realPropertyValue },
      flavor: 'drawer',
      size: 'large',
    });
    const value = await drawer.closed;
    // A drawer that closes without a value changes nothing, and neither does 0.
    if (value) this.select(value);
  }

  private select(value: number): void {
    // Stops a repeated value from being emitted, for example when the parent passes the chosen
    // value back through the input.
    if (value === this.selected()) return;
    this.selected.set(value);
    this.realPropertyValueChange.emit(value);
  }
}
