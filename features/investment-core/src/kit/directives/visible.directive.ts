/*
 * Creates one of two templates, depending on the width of the window or of the parent element. On
 * init the condition is turned into a signal, either from a media query or from a measured
 * element. An effect then swaps the view whenever that signal changes, and shows nothing while its
 * value is still undefined.
 */
import {
  DestroyRef,
  Directive,
  DOCUMENT,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  type OnInit,
  runInInjectionContext,
  type Signal,
  signal,
  TemplateRef,
  ViewContainerRef,
} from '@angular/core';
import { mediaQuery } from '@tx-q7700/kit';
import { MediaBreakpoints } from '../../shell';

/** Widths of the window, or the available width in the parent element in px. */
type VisibleCondition =
  { breakpoints: readonly (keyof typeof MediaBreakpoints)[] } | { minWidth: number } | { maxWidth: number };

/** Shows its template if the condition is true, and the template `cx3NgVisibleElse` otherwise. */
@Directive({ selector: '[cx3NgVisible]' })
export class VisibleDirective implements OnInit {
  private readonly injector = inject(Injector);
  private readonly document = inject(DOCUMENT);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * A structural directive sits on a comment node, which marks the place of the view in the page.
   */
  private readonly place = inject<ElementRef<Comment>>(ElementRef).nativeElement;
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly container = inject(ViewContainerRef);

  readonly cx3NgVisible = input.required<VisibleCondition>();
  readonly cx3NgVisibleElse = input<TemplateRef<unknown>>();

  /**
   * Inputs have no value in the constructor yet, so the work starts here, and needs the injector
   * to be passed on. The condition is read once, and later changes of it have no effect.
   */
  ngOnInit(): void {
    const isVisible = runInInjectionContext(this.injector, () => this.watch(this.cx3NgVisible()));
    effect(
      () => {
        const isShown = isVisible();
        if (isShown === undefined) return;
        const template = isShown ? this.template : this.cx3NgVisibleElse();
        // The old view is removed even if there is no other template, which leaves the place
        // empty.
        this.container.clear();
        if (template) this.container.createEmbeddedView(template);
      },
      { injector: this.injector },
    );
  }

  private watch(condition: VisibleCondition): Signal<boolean | undefined> {
    // A comma means "or" in a media query, so one matching breakpoint is enough.
    if ('breakpoints' in condition)
      return mediaQuery(condition.breakpoints.map((name) => MediaBreakpoints[name]).join(','));
    return this.watchWidth((width) =>
      'minWidth' in condition ? width >= condition.minWidth : width <= condition.maxWidth,
    );
  }

  /** Measures the available width with an empty block element. */
  private watchWidth(fits: (width: number) => boolean): Signal<boolean | undefined> {
    const isVisible = signal<boolean | undefined>(undefined);
    const ruler = this.document.createElement('div');
    ruler.className = 'conditional-ruler';
    // Placed beside the comment node, the ruler gets the width of the same parent as the view.
    this.place.before(ruler);
    // With a `minWidth` of 600, a width of 599 gives false and 600 gives true. A signal that is
    // set to the same value notifies nobody, so resizing within one side of the limit keeps the
    // view and its state.
    const observer = new ResizeObserver(([entry]) => isVisible.set(fits(entry!.contentRect.width)));
    observer.observe(ruler);
    // Angular doesn't know the ruler, so it has to be removed by hand.
    this.destroyRef.onDestroy(() => {
      observer.disconnect();
      ruler.remove();
    });
    return isVisible;
  }
}
