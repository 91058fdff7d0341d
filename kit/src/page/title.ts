import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { framePlace } from './frame';

/** The title of a screen. In a modal it is shown in the header, on a page as an `h1` in its place. */
@Component({
  selector: 'kit-title',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[style.display]': "inHeader() ? 'none' : null" },
  template: `<h1>
    <span #text class="kit-title"><ng-content /></span>
  </h1>`,
})
export class KitTitle {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');
  protected readonly inHeader = signal(false);

  constructor() {
    afterNextRender(() => {
      const place = framePlace(this.host, 'title');
      place?.append(this.text().nativeElement);
      this.inHeader.set(place !== null);
    });
    inject(DestroyRef).onDestroy(() => this.text().nativeElement.remove());
  }
}
