/*
 * Renders each label with its value, where `format` joins prefix, value and suffix into one text.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { KitItem, type Size } from '@tx-q7700/kit';
import { type LabeledValue, LabeledValueFormat } from '../core/contract';

/** A list of labels and values from the partner. */
@Component({
  selector: 'ban-labeled-value-list',
  imports: [KitItem],
  template: `
    @for (labeledValue of labeledValues(); track labeledValue) {
      <kit-item [size]="itemSize()">
        <div>{{ labeledValue.label }}</div>
        @if (labeledValue.description) {
          <p>{{ labeledValue.description }}</p>
        }
        <strong slot="end" [class.kit-amount]="labeledValue.format === NUMBER">{{ format(labeledValue) }}</strong>
      </kit-item>
    }
  `,
  styles: `
    strong {
      color: var(--kit-text-color-black);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LabeledValueListComponent {
  private readonly numbers = inject(FormatNumberService);

  readonly labeledValues = input<readonly LabeledValue[]>([]);
  readonly itemSize = input<Size>('sm');

  protected readonly NUMBER = LabeledValueFormat.NUMBER;

  protected format({ prefix, format, value, suffix }: LabeledValue): string {
    // `Number` turns a blank string into 0, so blank values are sorted out first. NaN stands for
    // everything that isn't shown as a number.
    const number = format === LabeledValueFormat.NUMBER && `${value}`.trim() ? Number(value) : NaN;
    // A NUMBER that can't be parsed keeps its original text. A format missing from
    // LabeledValueFormat gives an empty text.
    const unformatted = format in LabeledValueFormat ? `${value}` : '';
    const text = Number.isNaN(number) ? unformatted : this.numbers.formatNumber(number, '1.0-2');
    // An empty text is returned as it is, so a prefix or suffix never stands alone. The filter
    // avoids stray spaces: '', '60' and 'dage' become '60 dage'.
    return text && [prefix, text, suffix].filter(Boolean).join(' ');
  }
}
