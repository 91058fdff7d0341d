import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  model,
  output,
  signal,
  TemplateRef,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { first } from 'rxjs';
import { KitBadge, type Size } from '../display';
import { headingAbove } from './heading-above';
import { pageVisibility } from './page-visibility';
import { wording } from './wording';

export interface SegmentItem {
  id: string;
  text: string;
  /** A short text next to the segment's text. An empty text is shown as a dot. */
  badge?: string;
}

type HistoryState = { readonly kitTab?: string } | null;

const STEPS: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1, Home: -Infinity, End: Infinity };

/** Lets the customer choose between a few views or periods, shown side by side. */
@Component({
  selector: 'kit-segments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitBadge, NgTemplateOutlet],
  host: { class: 'kit-segments', role: 'tablist', '[class]': 'look() + " " + size()', '(keydown)': 'onKey($event)' },
  template: `
    @for (item of items(); track item.id) {
      <button
        type="button"
        role="tab"
        [tabIndex]="$index === tabStop() ? 0 : -1"
        [attr.aria-selected]="$index === selectedIndex()"
        (click)="select($index)"
      >
        {{ item.text }}
        @if (item.badge !== undefined) {
          <kit-badge
            themeColor="primary"
            [attr.role]="item.badge ? null : 'img'"
            [attr.aria-label]="item.badge ? null : news"
            >{{ item.badge }}</kit-badge
          >
        }
        @if (detail(); as detail) {
          <span class="detail">
            <ng-container [ngTemplateOutlet]="detail" [ngTemplateOutletContext]="{ $implicit: item }" />
          </span>
        }
      </button>
    }
  `,
})
export class KitSegments<T extends SegmentItem = SegmentItem> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly items = input.required<readonly T[]>();
  /** The index of the selected item; -1 if none is selected. */
  readonly selectedIndex = model(0);
  readonly look = input<'default' | 'tabs' | 'chips'>('default');
  readonly size = input<Size>('md');
  readonly segmentSelect = output<T>();

  /** A template that adds a detail below each text, such as the return of a period. */
  protected readonly detail = contentChild<TemplateRef<{ $implicit: T }>>(TemplateRef);
  protected readonly news = wording('Nyt', 'New');
  protected readonly tabStop = computed(() => Math.max(0, this.selectedIndex()));
  /** The tab that the customer had selected before a reload or the browser's "back". Stored in the history entry. */
  private readonly restoredTab = signal<string | undefined>(undefined);

  constructor() {
    afterNextRender({ read: () => (this.host.ariaLabel ??= headingAbove(this.host) ?? null) });
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (this.look() !== 'tabs') return;
      pageVisibility(this.host)
        .pipe(first(Boolean), takeUntilDestroyed(destroyRef))
        .subscribe(() => this.restoredTab.set((history.state as HistoryState)?.kitTab));
    });
    effect(() => {
      const index = this.items().findIndex(({ id }) => id === this.restoredTab());
      if (index >= 0) untracked(() => this.select(index));
    });
    // If the tabs don't fit, scrolls to the selected one.
    afterRenderEffect(() => {
      const chosen = this.host.children[this.selectedIndex()] as HTMLElement | undefined;
      if (chosen) this.host.scrollLeft = chosen.offsetLeft - (this.host.clientWidth - chosen.offsetWidth) / 2;
    });
  }

  protected select(index: number): void {
    // Forget the restored tab: if its item is loaded later, it must not replace the customer's new choice.
    this.restoredTab.set(undefined);
    if (index === this.selectedIndex()) return;
    this.selectedIndex.set(index);
    const item = this.items()[index]!;
    if (this.look() === 'tabs') history.replaceState({ ...history.state, kitTab: item.id }, '');
    this.segmentSelect.emit(item);
  }

  protected onKey(event: KeyboardEvent): void {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    const buttons = [...this.host.querySelectorAll('button')];
    const present = buttons.indexOf(event.target as HTMLButtonElement);
    buttons[Math.min(Math.max(present + step, 0), buttons.length - 1)]?.focus();
  }
}
