/*
 * Renders its content in a bar and, after the first render, moves that bar to the place that
 * `framePlace` finds. If there is no such place, the bar stays where it is.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { framePlace } from './frame';
import { watchKeyboard } from './keyboard';

/** Moves its content to the bottom of the page or modal that contains it. */
@Component({
  selector: 'kit-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<div #bar class="kit-footer"><ng-content /></div>`,
})
export class KitFooter {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly bar = viewChild.required<ElementRef<HTMLElement>>('bar');

  constructor() {
    watchKeyboard();
    afterNextRender(() => framePlace(this.host, 'footer')?.append(this.bar().nativeElement));
    // Once moved, the bar is outside this component's element and would stay behind when that is
    // removed.
    inject(DestroyRef).onDestroy(() => this.bar().nativeElement.remove());
  }
}
