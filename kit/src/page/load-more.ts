import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { KitSpinner } from '../display';
import { KitFailed } from '../states/failed';
import { wording } from './wording';

/**
 * Asks for the next rows of a list. Call `complete` when the request has ended, even if it failed. `noMore` ends the
 * list.
 */
export interface LoadOnDemandEvent {
  complete(noMore?: boolean): void;
}

/**
 * Last element of a long list: asks for more rows before the customer reaches the end. If the request ends and the list
 * has not grown, it shows "Try again".
 */
@Component({
  selector: 'kit-load-more',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitFailed, KitSpinner],
  host: { class: 'kit-load-more', '[attr.aria-busy]': 'isLoading()' },
  template: `
    <!--
      An invisible area that overlaps the list, so that more rows are requested before the customer reaches the end.
    -->
    <div #reach class="kit-load-more-reach"></div>
    @if (isLoading()) {
      <kit-spinner size="sm" />
    } @else if (state() === 'failed') {
      <kit-failed [what]="rest" (retry)="ask()" />
    } @else if (state() === 'ended') {
      <p>{{ endText() }}</p>
    }
  `,
})
export class KitLoadMore {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private sight: IntersectionObserver | undefined;
  /**
   * The position of this element at the last request. If it hasn't changed, the list hasn't grown. -1 allows a new
   * request.
   */
  private endWhenAsked = -1;
  private call = 0;

  readonly endText = input('');
  /** Set it while rows are loading, if you call `complete` before they have arrived. */
  readonly busy = input(false, { transform: booleanAttribute });
  readonly loadOnDemand = output<LoadOnDemandEvent>();
  protected readonly rest = wording('resten af listen', 'the rest of the list');
  protected readonly state = signal<'ready' | 'loading' | 'failed' | 'ended'>('ready');
  protected readonly isLoading = computed(() => this.busy() || this.state() === 'loading');

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (!('IntersectionObserver' in window)) return; // not available in unit tests
      const growth = new ResizeObserver(() => this.look());
      growth.observe(this.host.parentElement!);
      this.sight = new IntersectionObserver((entries) => this.onSight(entries.at(-1)!.isIntersecting));
      this.look();
      destroyRef.onDestroy(() => {
        growth.disconnect();
        this.sight?.disconnect();
      });
    });
    effect(() => {
      if (!this.busy()) this.look();
    });
  }

  /** Starts again for a new list. */
  enable(): void {
    this.endWhenAsked = -1;
    this.state.set('ready');
    this.look();
  }

  protected ask(): void {
    this.endWhenAsked = this.host.offsetTop;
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

  /** Checks whether the end of the list is visible: an IntersectionObserver reports once when it starts to observe. */
  private look(): void {
    const reach = this.host.firstElementChild;
    if (!reach) return;
    this.sight?.unobserve(reach);
    this.sight?.observe(reach);
  }

  private onSight(isInSight: boolean): void {
    if (!isInSight) this.endWhenAsked = -1;
    else if (this.isLoading() || this.state() === 'ended') return;
    else if (this.host.offsetTop !== this.endWhenAsked) this.ask();
    else this.state.set('failed');
  }
}
