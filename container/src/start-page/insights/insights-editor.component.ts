/*
 * Works on two local lists, the selected and the unselected insights, which are taken from the
 * dashboard configuration when the editor is created. Removing, adding and reordering change these
 * lists and leave the store alone. Saving turns them into actions for visibility and order, then
 * dispatches the save action and closes the modal.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitFooter,
  KitIcon,
  KitItem,
  KitReorder,
  KitReorderHandle,
  KitTitle,
  ModalRef,
  type ReorderEvent,
} from '@tx-q7700/kit';
import { DashboardActions, type DashboardCard, selectDashboardConfig } from '../contract';
import { insightOf } from './insight-cards';
import { append, move, removeAt } from './list-operations';

/** Lets the customer select the insights beside his accounts, and their order. Nothing changes until he saves. */
@Component({
  selector: 'tmq-insights-editor',
  imports: [KitButton, KitCard, KitFooter, KitIcon, KitItem, KitReorder, KitReorderHandle, KitTitle, TranslatePipe],
  templateUrl: './insights-editor.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsightsEditorComponent {
  /**
   * Optional, so the editor can also be created outside a modal; closing is then skipped.
   */
  private readonly modal = inject(ModalRef, { optional: true });
  private readonly store = inject(Store);
  /**
   * The signal is read once, so later changes in the store don't reach an open editor. Cards that
   * are unavailable or aren't insights are left out here and therefore get no visibility action on
   * saving.
   */
  private readonly insights = (this.store.selectSignal(selectDashboardConfig)()?.cards ?? []).filter(
    (card) => card.available && insightOf(card),
  );

  protected readonly selectedCards = signal<readonly DashboardCard[]>(this.insights.filter(({ visible }) => visible));
  protected readonly unSelectedCards = signal<readonly DashboardCard[]>(
    this.insights.filter(({ visible }) => !visible),
  );

  getTitleKey(type: string): string {
    return insightOf({ type })?.titleKey ?? '';
  }

  removeSelected(card: DashboardCard): void {
    // indexOf compares by identity, so the card must be the object from the list, not a copy. It
    // goes to the end of the other list.
    this.selectedCards.update((cards) => removeAt(cards, cards.indexOf(card)));
    this.unSelectedCards.update((cards) => append(cards, card));
  }

  addToSelected(card: DashboardCard): void {
    this.unSelectedCards.update((cards) => removeAt(cards, cards.indexOf(card)));
    this.selectedCards.update((cards) => append(cards, card));
  }

  reorderInsights({ from, to }: ReorderEvent): void {
    // Both positions refer to the selected list.
    this.selectedCards.update((cards) => move(cards, from, to));
  }

  protected save(): void {
    const setVisibility = (cards: readonly DashboardCard[], visible: boolean) => {
      for (const { cardId } of cards) this.store.dispatch(DashboardActions.setVisibility({ cardId, visible }));
    };
    // Visibility and order are dispatched before the save action, so the store already holds them
    // when it arrives. The order names the selected cards alone.
    setVisibility(this.selectedCards(), true);
    setVisibility(this.unSelectedCards(), false);
    this.store.dispatch(DashboardActions.setSorting({ cardIds: this.selectedCards().map(({ cardId }) => cardId) }));
    this.store.dispatch(DashboardActions.save());
    void this.modal?.close();
  }
}
