import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** The row at `from` goes to `to`; whoever owns the list moves it. */
export interface ReorderEvent {
  from: number;
  to: number;
}

/** A list whose rows, its direct children, can be dragged or moved by key. Nest one for sub-items. */
@Component({
  selector: 'kit-reorder',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<ng-content />`,
})
export class KitReorder {
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly reorder = output<ReorderEvent>();
}

/** What a row of `kit-reorder` is moved by. */
@Component({
  selector: 'kit-reorder-handle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class KitReorderHandle {}
