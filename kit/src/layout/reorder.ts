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

/** The row at `from` goes to `to`; whoever owns the list moves it. */
export interface ReorderEvent {
  from: number;
  to: number;
}

let count = 0;

/** A list whose rows, its direct children, can be dragged or moved by key. Nest one for sub-items. */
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
      // A row that changes its place in the page loses the focus.
      const moves = new MutationObserver(() => {
        if (document.activeElement === document.body) this.moved?.focus();
      });
      moves.observe(this.group().nativeElement, { childList: true });
      destroyRef.onDestroy(() => moves.disconnect());
    });
  }

  /** The row around an element. */
  rowOf(element: Element): Element | undefined {
    return this.rows().find((row) => row.contains(element));
  }

  /** Moves the row around a handle by as many places. */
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
    // Events of a list for sub-items bubble up to this one.
    if (target !== this.group().nativeElement) return;
    const { from, to } = detail;
    detail.complete(false);
    if (from !== to) this.reorder.emit({ from, to });
  }

  private rows(): Element[] {
    return [...this.group().nativeElement.children];
  }
}

/** The handle by which a row of `kit-reorder` is moved. */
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
    // A screen reader's own press moves the row up. `ion-reorder` stops each click on its content, so listen before it does.
    const moveUp = ({ detail }: MouseEvent) => detail === 0 && this.list.move(this.button().nativeElement, -1);
    host.addEventListener('click', moveUp, { capture: true });
    // The handle is read aloud as "Move" and the row's name.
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
