/*
 * Shows securities in an order that the customer can choose, in one of two layouts. On narrow
 * screens, a select field sets the id of the sort option, the option is derived from it, and the
 * sorted rows are drawn with a template from the parent. On wide screens, the table gets the
 * unsorted securities and is marked as sortable, so the choice made here doesn't reach it.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  input,
  output,
  signal,
  TemplateRef,
} from '@angular/core';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFormField } from '@tx-q7700/kit';
import { InvestmentSectionHeaderComponent, SecurityTableComponent, SortingPipe, VisibleDirective } from '../kit';
import type { SecuritySummary, SortOption } from '../gateway';

export type SecuritySortOption = SortOption<SecuritySummary>;

/**
 * The keys are the values allowed for `texts`. Each entry needs the same three names, because
 * `options` reads them all.
 */
const NAMES = {
  'country-list': {
    name: 'country-list.options.name',
    winners: 'country-list.options.winners',
    losers: 'country-list.options.losers',
  },
  'security-list': {
    name: 'security-list.options.name',
    winners: 'security-list.options.winners',
    losers: 'security-list.options.losers',
  },
};

/**
 * A sortable list of securities. On wide screens it is a table, on narrow ones the page's template is used for each
 * row.
 */
@Component({
  selector: 'cx3-sortable-securities',
  imports: [
    InvestmentSectionHeaderComponent,
    IonSelect,
    IonSelectOption,
    KitCard,
    KitFormField,
    NgTemplateOutlet,
    SecurityTableComponent,
    SortingPipe,
    TranslatePipe,
    VisibleDirective,
  ],
  host: { '[attr.title]': 'null' },
  template: `
    <ng-container *cx3NgVisible="{ breakpoints: ['sm', 'md', 'lg'] }; else table">
      <cx3-investment-section-header [title]="title()">
        <kit-form-field>
          <ion-select
            interface="popover"
            data-testid="sort-options"
            [attr.aria-label]="'security-list.options.label' | translate"
            [value]="selectedSortMode().id"
            (ionChange)="onSortingChange($event.detail.value)"
          >
            @for (option of options(); track option.id) {
              <ion-select-option [value]="option.id">{{ option.text | translate }}</ion-select-option>
            }
          </ion-select>
        </kit-form-field>
      </cx3-investment-section-header>
      <kit-card>
        @for (security of securities() | sorting: selectedSortMode(); track security.id) {
          <ng-container [ngTemplateOutlet]="row()" [ngTemplateOutletContext]="{ $implicit: security }" />
        }
      </kit-card>
    </ng-container>
    <ng-template #table>
      <cx3-security-table
        showSummary
        sortable
        [title]="title()"
        [securities]="securities()"
        (securitySelected)="securitySelected.emit($event)"
      />
    </ng-template>
  `,
  styleUrl: '../kit/styles/part.css',
  styles: `
    kit-form-field {
      min-width: 9rem;
      /* Removes the space for an error message, which this field never has. */
      margin-bottom: -1.625rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortableSecuritiesComponent {
  /**
   * The host binding removes the `title` attribute, which the browser would otherwise show as a
   * tooltip over the whole list.
   */
  readonly title = input.required<string>();
  readonly securities = input.required<readonly SecuritySummary[]>();
  /** Selects the names of the sort options. */
  readonly texts = input.required<keyof typeof NAMES>();
  /**
   * Reports choices from the select field only; the template binds no sort event of the table.
   */
  readonly sortingChange = output<SecuritySortOption>();
  /**
   * Comes from the table only. In the narrow layout, the parent's template has to handle clicks on
   * its rows itself.
   */
  readonly securitySelected = output<SecuritySummary>();
  /**
   * The parent must place an `ng-template` inside this element, since reading a required query
   * without a match throws an error. The template gets the security as its implicit value.
   */
  protected readonly row = contentChild.required<TemplateRef<{ $implicit: SecuritySummary }>>(TemplateRef);

  private readonly names = computed(() => NAMES[this.texts()]);
  /**
   * Winners and losers use the same property in opposite directions. For changes of 3.1, 0.4 and
   * -2, "winner" asks for 3.1 first and "loser" for -2 first.
   */
  protected readonly options = computed((): readonly SecuritySortOption[] => [
    {
      id: 'alphabetical',
      text: this.names().name,
      direction: 'ASCENDING',
      propertyName: 'name',
      isCaseSensitive: false,
    },
    {
      id: 'winner',
      text: this.names().winners,
      direction: 'DESCENDING',
      propertyName: 'deltaQuotePercent',
    },
    { id: 'loser', text: this.names().losers, direction: 'ASCENDING', propertyName: 'deltaQuotePercent' },
  ]);
  /**
   * Keeps the id, not the option, because `options` builds new objects when `texts` changes. The
   * choice survives that.
   */
  private readonly selectedId = signal('alphabetical');
  /**
   * The `!` holds as long as the ids come from `options`, as those in the select field do, and the
   * initial id is among them.
   */
  protected readonly selectedSortMode = computed(() => this.options().find(({ id }) => id === this.selectedId())!);

  protected onSortingChange(id: string): void {
    this.selectedId.set(id);
    // The computed value is renewed when it is read, so this already emits the new option.
    this.sortingChange.emit(this.selectedSortMode());
  }
}
