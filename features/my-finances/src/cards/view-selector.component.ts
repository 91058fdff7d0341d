/*
 * Turns the views in the wealth state into buttons, and asks for the data of the one that is
 * pressed. The store holds both the list and the current choice, so this component has no state of
 * its own. A click dispatches an action, and a button looks selected only when id and filter in
 * the state match its entry.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectWealthState, ViewFilter, type ViewInfo, WealthActions, type WealthState } from '../contract';
import { ViewItemButtonComponent, type ViewSelectorEntry } from './view-item-button.component';

/** Buttons for the views that an adviser may open. */
@Component({
  selector: 'my-finances-view-selector',
  imports: [ViewItemButtonComponent],
  template: `
    @for (entry of entries(); track entry.trackId) {
      <my-finances-view-item-button
        [id]="entry.trackId"
        [firstName]="entry.customerName"
        [selected]="entry.id === state().viewId && entry.filter === state().viewFilter"
        [viewInfo]="entry"
        (buttonClickedEvent)="open($event)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 20px 8px;
      padding-top: 14px; /* room for the badges */
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ViewSelectorComponent {
  private readonly store = inject(Store);
  protected readonly state = this.store.selectSignal(selectWealthState);
  protected readonly entries = computed(() => this.state().allViews.flatMap((view) => entriesOf(view, this.state())));

  protected open(view: { viewId: string; viewFilter: ViewFilter }): void {
    this.store.dispatch(WealthActions.bffRequest(view));
  }
}

/** A view that two customers share also gets buttons that show only one customer's part. */
function entriesOf(view: ViewInfo, { customerName = '', allViews }: WealthState): ViewSelectorEntry[] {
  // `changes` is spread last so that it wins over the fields of the view and the default name. The
  // `trackId` contains the filter because the entries of one view would otherwise share an element
  // id and a track key: view `a` gives `view-a-none` and `view-a-self`.
  const entry = (filter: ViewFilter, changes: Partial<ViewSelectorEntry> = {}): ViewSelectorEntry => ({
    ...view,
    filter,
    customerName,
    trackId: `view-${view.id}-${ViewFilter[filter].toLowerCase()}`,
    ...changes,
  });
  if (view.type !== 'SHARED') return [entry(ViewFilter.NONE)];
  // The other customer has not agreed yet.
  if (view.status === 'WAITING') return [];
  // A missing or empty list leaves `other` undefined, and the button for the other customer is
  // then dropped.
  const [other] = view.sharedWith ?? [];
  const hasOwnView = allViews.some(({ type }) => type === 'PERSONAL');
  // A personal view makes the `SELF` button superfluous. Shared with one customer, the view gives
  // three buttons without a personal view and two with one.
  return [
    entry(ViewFilter.NONE),
    ...(hasOwnView ? [] : [entry(ViewFilter.SELF, { sharedWith: [] })]),
    ...(other ? [entry(ViewFilter.OTHER, { sharedWith: [], customerName: other.identifier })] : []),
  ];
}
