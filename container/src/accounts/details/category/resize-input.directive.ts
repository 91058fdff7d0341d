import { Directive, ElementRef, inject, input, numberAttribute, type OnInit } from '@angular/core';
import { LocaleNumberParser } from '@tx-q7700/kit';

/** The field is as wide as its text. */
@Directive({ selector: 'input[tmqResizeInput]', host: { '(input)': 'resize()' } })
export class ResizeInputDirective implements OnInit {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly grouping = new RegExp(inject(LocaleNumberParser).groupingChar, 'g');

  /** In characters. */
  readonly minInputSize = input(4, { transform: numberAttribute });

  get textWithoutGrouping(): string {
    return this.field.value.replace(this.grouping, '');
  }

  ngOnInit(): void {
    this.resize();
  }

  protected resize(): void {
    this.field.size = Math.max(this.field.value.length, this.minInputSize());
  }
}
