/*
 * Places an invisible anchor after the projected content and watches it with an
 * `IntersectionObserver`. The observer is created after the first render, because the anchor and
 * the computed styles of the host are needed by then. It lives until the component is destroyed.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';

/** Emits `scrolled` when the end of its content becomes visible. */
@Component({
  selector: 'contact-infinite-scroll',
  template: `<ng-content />
    <div #anchor class="anchor"></div>`,
  styles: `
    :host {
      display: block;
    }
    .anchor {
      height: 1px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfiniteScrollComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly window = inject(WINDOW_TOKEN);
  private readonly anchor = viewChild.required<ElementRef<HTMLElement>>('anchor');

  /** Overrides the default options of the observer. */
  readonly options = input<IntersectionObserverInit>();
  readonly loading = input(false);
  readonly scrolled = output<void>();

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const observer = new IntersectionObserver(
        (entries) => {
          // The observer reports changes of visibility, not a lasting state. If the anchor stays
          // visible when loading ends, nothing is emitted again by itself.
          if (entries.some(({ isIntersecting }) => isIntersecting) && !this.loading()) this.scrolled.emit();
        },
        { root: this.scrolls() ? this.host : null, ...this.options() },
      );
      observer.observe(this.anchor().nativeElement);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  /**
   * If this is false, the root is null and visibility is measured against the browser's viewport.
   */
  private scrolls(): boolean {
    const { overflow, overflowY } = this.window.getComputedStyle(this.host);
    return overflow === 'auto' || overflowY === 'scroll';
  }
}
