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

/** The heading of the screen: in the header of a modal, on a page an `h1` where it stands. */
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
