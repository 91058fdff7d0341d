import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { KitSpinner } from '../display';

/** Asks for the next part of a list; `complete` tells that it has come, and whether it was the last. */
export interface LoadOnDemandEvent {
  complete(noMore?: boolean): void;
}

/** Last element of a long list: asks for more as it comes near. */
@Component({
  selector: 'kit-load-more',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitSpinner],
  host: { class: 'kit-load-more', '[attr.aria-busy]': 'state() === "loading"' },
  template: `
    <!-- Reaches up into the list, so that more is asked for before the customer sees the end. -->
    <div #reach class="kit-load-more-reach"></div>
    @if (state() === 'loading') {
      <kit-spinner size="sm" />
    } @else if (state() === 'ended') {
      <p>{{ endText() }}</p>
    }
  `,
})
export class KitLoadMore {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private sight: IntersectionObserver | undefined;
  /** Height of the list when it last asked. One that has not grown since, as after a failure, must be scrolled to again. */
  private heightAsked = -1;
  private call = 0;

  readonly endText = input('');
  readonly loadOnDemand = output<LoadOnDemandEvent>();
  protected readonly state = signal<'ready' | 'loading' | 'ended'>('ready');

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (!('IntersectionObserver' in window)) return; // in a unit test nothing is ever in sight
      const growth = new ResizeObserver(() => this.look());
      growth.observe(this.host.parentElement!);
      this.sight = new IntersectionObserver((entries) => this.onSight(entries.at(-1)!.isIntersecting));
      this.look();
      destroyRef.onDestroy(() => {
        growth.disconnect();
        this.sight?.disconnect();
      });
    });
  }

  /** Arms it again, for a list that starts anew. */
  enable(): void {
    this.heightAsked = -1;
    this.state.set('ready');
    this.look();
  }

  /** An observer tells at once how things are when it starts. */
  private look(): void {
    const reach = this.host.firstElementChild!;
    this.sight?.unobserve(reach);
    this.sight?.observe(reach);
  }

  private onSight(isInSight: boolean): void {
    const height = this.host.parentElement?.offsetHeight ?? 0;
    if (!isInSight) this.heightAsked = -1;
    else if (this.state() === 'ready' && height !== this.heightAsked) {
      this.heightAsked = height;
      this.state.set('loading');
      const call = ++this.call;
      this.loadOnDemand.emit({
        complete: (noMore = false) => {
          if (call !== this.call || this.state() !== 'loading') return;
          this.state.set(noMore ? 'ended' : 'ready');
          this.look();
        },
      });
    }
  }
}
