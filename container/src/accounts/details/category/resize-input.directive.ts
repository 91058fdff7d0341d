/*
 * Sets the input's `size` from its text, once at the start and again on each input event.
 */
import { Directive, ElementRef, inject, input, numberAttribute, type OnInit } from '@angular/core';

/** Makes the field as wide as its text. */
@Directive({ selector: 'input[tmqResizeInput]', host: { '(input)': 'resize()' } })
export class ResizeInputDirective implements OnInit {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  /** In characters. */
  readonly minInputSize = input(4, { transform: numberAttribute });

  ngOnInit(): void {
    this.resize();
  }

  /**
   * With the default minimum, "12" gives 4 and "1234.50" gives 7. A value set from code without an
   * input event leaves the width unchanged.
   */
  protected resize(): void {
    this.field.size = Math.max(this.field.value.length, this.minInputSize());
  }
}
