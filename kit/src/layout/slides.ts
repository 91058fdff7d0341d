import {
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  model,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map } from 'rxjs';
import { KitIcon } from '../icons';
import { wording } from '../page/wording';

/**
 * How many slides are visible at once: a number, or numbers by minimum window width in px, such as `{ 0: 1.1, 500: 2.2
 * }`.
 */
export type SlidesInView = number | Readonly<Record<number, number>>;

/** A row of slides that the customer can swipe through. */
@Component({
  selector: 'kit-slides',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitIcon],
  host: { class: 'kit-slides', role: 'group', '[style.--kit-slides-in-view]': 'slidesInView()' },
  template: `
    <div #track class="kit-slides-track" tabindex="0" (scroll)="onScroll()"><ng-content /></div>
    @if (showNavigation() && lastIndex() > 0) {
      <div class="kit-slides-navigation">
        <button
          class="kit-button level-3 icon-only sm"
          type="button"
          [attr.aria-label]="previous"
          [attr.aria-disabled]="index() <= 0"
          (click)="step(-1)"
        >
          <kit-icon name="arrow-back" />
        </button>
        <span aria-live="polite">{{ index() + 1 }} / {{ lastIndex() + 1 }}</span>
        <button
          class="kit-button level-3 icon-only sm"
          type="button"
          [attr.aria-label]="next"
          [attr.aria-disabled]="index() >= lastIndex()"
          (click)="step(1)"
        >
          <kit-icon name="arrow-forward" />
        </button>
      </div>
    }
  `,
})
export class KitSlides {
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private readonly windowWidth = toSignal(fromEvent(window, 'resize').pipe(map(() => innerWidth)), {
    initialValue: innerWidth,
  });

  readonly inView = input<SlidesInView>(1);
  readonly index = model(0);
  readonly showNavigation = input(false, { transform: booleanAttribute });

  protected readonly count = signal(0);
  protected readonly previous = wording('Forrige', 'Previous');
  protected readonly next = wording('Næste', 'Next');
  protected readonly slidesInView = computed(() => {
    const inView = this.inView();
    if (typeof inView === 'number') return inView;
    const width = Math.max(
      ...Object.keys(inView)
        .map(Number)
        .filter((from) => from <= this.windowWidth()),
    );
    return inView[width] ?? 1;
  });
  /** The last index that the row can scroll to: the last slide is visible then. */
  protected readonly lastIndex = computed(() => Math.max(0, this.count() - Math.floor(this.slidesInView())));

  /** The index of the first visible slide, or of the slide that the row is scrolling to. */
  private present = 0;
  /** True while the row scrolls because `index` has changed: slides that it passes don't change `index`. */
  private isMoving = false;

  constructor() {
    afterRenderEffect(() => {
      const index = this.index();
      if (index === this.present || this.count() === 0) return;
      this.present = index;
      this.isMoving = true;
      const track = this.track().nativeElement;
      track.scrollTo({ left: this.positionOf(track.children[index]), behavior: 'smooth' });
    });
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const track = this.track().nativeElement;
      const count = () => this.count.set(track.childElementCount);
      const changes = new MutationObserver(count);
      changes.observe(track, { childList: true });
      destroyRef.onDestroy(() => changes.disconnect());
      for (const name of ['pointerdown', 'wheel', 'keydown'])
        fromEvent(track, name, { passive: true })
          .pipe(takeUntilDestroyed(destroyRef))
          .subscribe(() => (this.isMoving = false));
      count();
    });
  }

  /** At both ends the buttons only look disabled: a disabled button would lose the focus. */
  protected step(by: 1 | -1): void {
    const index = this.index() + by;
    if (index >= 0 && index <= this.lastIndex()) this.index.set(index);
  }

  protected onScroll(): void {
    const track = this.track().nativeElement;
    const distances = [...track.children].map((slide) => Math.abs(this.positionOf(slide) - track.scrollLeft));
    const nearest = distances.indexOf(Math.min(...distances));
    if (this.isMoving) {
      if (nearest === this.present) this.isMoving = false;
      return;
    }
    this.present = nearest;
    this.index.set(nearest);
  }

  private positionOf(slide: Element | undefined): number {
    const first = this.track().nativeElement.firstElementChild as HTMLElement;
    return ((slide as HTMLElement | undefined)?.offsetLeft ?? 0) - first.offsetLeft;
  }
}
