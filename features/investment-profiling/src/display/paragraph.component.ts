import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { UntypedFormGroup } from '@angular/forms';
import { FormatNumberPipe } from '../answers/format-number.pipe';
import { wellFormed } from '../answers/well-formed';
import type { Paragraph } from '../contract';
import { buildParagraphText } from './paragraph-text';

/** A text that may hold answers of its page. It follows them as the page makes a new form for each that it records. */
@Component({
  selector: 'tmq-oip-paragraph',
  providers: [FormatNumberPipe],
  template: `<p class="kit-pre-line">{{ text() }}</p>`,
  styles: `
    :host {
      display: block;
    }
  `,
  host: { '[style.margin-top.px]': 'paragraph().config?.marginTop ?? 0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ParagraphComponent {
  private readonly numbers = inject(FormatNumberPipe);

  readonly paragraph = input.required<Paragraph>();
  readonly form = input.required<UntypedFormGroup>();

  protected readonly text = wellFormed(() =>
    buildParagraphText(this.paragraph(), this.form(), (value, showCurrency) =>
      this.numbers.transform(value, showCurrency),
    ),
  );
}
