/*
 * Takes a snapshot of the wealth state when the component is created and turns it into one
 * checkbox row per category. From then on the rows hold the choice: the template writes the new
 * value into the row and then calls onCheckboxChange, which sends the whole selection to the
 * store. Later changes of the store don't reach the rows while the component exists.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonCheckbox } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitCard, KitItem, KitTitle } from '@tx-q7700/kit';
import { CATEGORIES } from '../base';
import { selectWealthState, type WealthCategory, type WealthState, WealthStateActions } from '../contract';
import { getChartTitleKey } from '../graph/category-amounts';

interface SelectableGraph {
  selectableChart: WealthCategory;
  label: string;
  /**
   * Mutable, because the template assigns it before it calls onCheckboxChange; in the other order,
   * the dispatched selection would lag one click behind.
   */
  checked: boolean;
}

/** Lets the customer choose which categories have a line of their own in the history chart. */
@Component({
  selector: 'my-finances-graph-settings',
  imports: [IonCheckbox, KitCard, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'wealth.my-finances.overview.charts.graph-settings' | translate }}</kit-title>
    <div class="kit-stack">
      @if (graphs.length) {
        <p>{{ 'wealth.my-finances.overview.charts.graph-settings-text' | translate }}</p>
        <kit-card>
          @for (graph of graphs; track graph.selectableChart) {
            <kit-item selectable>
              {{ graph.label }}
              <ion-checkbox
                slot="end"
                [id]="'checkbox-graph-settings-' + graph.selectableChart"
                [checked]="graph.checked"
                (ionChange)="graph.checked = $event.detail.checked; onCheckboxChange()"
              />
            </kit-item>
          }
        </kit-card>
      } @else {
        <p>{{ 'wealth.my-finances.overview.charts.graph-settings-empty' | translate }}</p>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GraphSettingsComponent {
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /**
   * The signal is read once, so this is a plain array. It has to follow the store and translate
   * fields, which its initializer uses.
   */
  protected readonly graphs = this.list(this.store.selectSignal(selectWealthState)());

  protected onCheckboxChange(): void {
    // Sends the complete selection, not the difference, in the order of the rows. If ACCOUNT is
    // checked and PENSION gets checked too, the result is ['PENSION', 'ACCOUNT'].
    const checkedGraphs = this.graphs.filter(({ checked }) => checked).map(({ selectableChart }) => selectableChart);
    this.store.dispatch(WealthStateActions.changeCheckedGraphs({ checkedGraphs }));
  }

  /** Lists the categories that occur in the customer's history. */
  private list({ historical, checkedGraphs = [] }: WealthState): SelectableGraph[] {
    // A missing history gives an empty list, for which the template shows the explanatory text
    // instead of the card.
    const entries = historical.dataForCurrentView?.flatMap(({ values }) => values) ?? [];
    // The same category recurs from date to date, and the set reduces it to one row.
    const known = new Set(entries.map(({ wealthCategory }) => wealthCategory));
    // Filtering CATEGORIES, not the set, keeps its fixed order whatever the order in the history.
    return CATEGORIES.filter((category) => known.has(category)).map((category) => ({
      selectableChart: category,
      label: this.translate.instant(getChartTitleKey(category)) as string,
      checked: checkedGraphs.includes(category),
    }));
  }
}
