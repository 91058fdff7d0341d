import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonReorder, IonReorderGroup, type ReorderEndCustomEvent } from '@ionic/angular';
import { wording } from '../page/wording';

/** Asks the page to move a row from one index to another. The list doesn't change by itself. */
export interface ReorderEvent {
  from: number;
  to: number;
}

let count = 0;

/**
 * A list whose direct children are rows that can be moved by dragging or by arrow keys. For sub-items put another
 * `kit-reorder` inside.
 */
@Component({
  selector: 'kit-reorder',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonReorderGroup],
  template: `
    <ion-reorder-group #group [disabled]="disabled()" (ionReorderEnd)="onDragEnd($event)"
      ><ng-content
    /></ion-reorder-group>
    <span class="kit-hidden" aria-live="polite">{{ announcement() }}</span>
  `,
})
export class KitReorder {
  private readonly group = viewChild.required('group', { read: ElementRef<HTMLElement> });
  private readonly place = wording('Plads', 'Position');
  private readonly of = wording('af', 'of');
  private moved: HTMLElement | undefined;

  readonly disabled = input(false, { transform: booleanAttribute });
  readonly reorder = output<ReorderEvent>();
  protected readonly announcement = signal('');

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      // A row loses the focus when its element is moved.
      const moves = new MutationObserver(() => {
        if (document.activeElement === document.body) this.moved?.focus();
      });
      moves.observe(this.group().nativeElement, { childList: true });
      destroyRef.onDestroy(() => moves.disconnect());
    });
  }

  /** The row that contains the element. */
  rowOf(element: Element): Element | undefined {
    return this.rows().find((row) => row.contains(element));
  }

  /** Moves the row that contains the handle by `step` positions. */
  move(handle: HTMLElement, step: number): void {
    const rows = this.rows();
    const from = rows.indexOf(this.rowOf(handle)!);
    const to = from + step;
    if (this.disabled() || !rows[to]) return;
    this.moved = handle;
    this.announcement.set(`${this.place} ${to + 1} ${this.of} ${rows.length}`);
    this.reorder.emit({ from, to });
  }

  protected onDragEnd({ target, detail }: ReorderEndCustomEvent): void {
    // Events of a nested list bubble up to this one.
    if (target !== this.group().nativeElement) return;
    const { from, to } = detail;
    detail.complete(false);
    if (from !== to) this.reorder.emit({ from, to });
  }

  private rows(): Element[] {
    return [...this.group().nativeElement.children];
  }
}

/** The handle to move a row of a `kit-reorder`. */
@Component({
  selector: 'kit-reorder-handle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonReorder],
  template: `
    <ion-reorder>
      <button
        #button
        class="kit-reorder-handle"
        type="button"
        [id]="id"
        [attr.aria-label]="label"
        (keydown.arrowup)="onArrow($event, -1)"
        (keydown.arrowdown)="onArrow($event, 1)"
      >
        <svg class="kit-icon" viewBox="0 0 24 24" aria-hidden="true"><path d="M4.500 9h15M4.500 15h15" /></svg>
      </button>
    </ion-reorder>
  `,
})
export class KitReorderHandle {
  private readonly list = inject(KitReorder);
  private readonly button = viewChild.required<ElementRef<HTMLElement>>('button');
  protected readonly id = `kit-reorder-${++count}`;
  protected readonly label = wording('Flyt', 'Move');

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // A click by a screen reader moves the row up. Uses capture, because `ion-reorder` stops clicks on its content.
    const moveUp = ({ detail }: MouseEvent) => detail === 0 && this.list.move(this.button().nativeElement, -1);
    host.addEventListener('click', moveUp, { capture: true });
    // Screen readers read the handle as "Move" and the row's heading.
    afterNextRender(() => {
      const button = this.button().nativeElement;
      const name = this.list.rowOf(button)?.querySelector('h1, h2, h3, h4, h5, h6');
      if (!name) return;
      name.id ||= `${this.id}-name`;
      button.setAttribute('aria-labelledby', `${this.id} ${name.id}`);
    });
  }

  protected onArrow(event: Event, step: number): void {
    event.preventDefault();
    this.list.move(this.button().nativeElement, step);
  }
}
