/*
 * Connects the search field with the results and holds the state that they share. The field writes
 * the query and the chosen type into two signals, which the results read as inputs. In the other
 * direction, the types that the field offers come from the results component, through its template
 * reference.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';
import { SecuritySearchInputComponent } from './security-search-input.component';
import { SecuritySearchComponent } from './security-search.component';

/** The page on which the customer searches for securities by name or ISIN. */
@Component({
  selector: 'cx3-security-search-page',
  imports: [KitPage, SecuritySearchComponent, SecuritySearchInputComponent, TranslatePipe],
  template: `
    <kit-page [title]="'paper-search.title' | translate">
      <cx3-security-search-input
        [paperTypes]="search.paperTypes()"
        [selectedPaperTypeIndex]="0"
        (searchQueryChange)="searchQuery.set($event)"
        (paperTypeSelect)="paperType.set($event)"
      />
      <cx3-security-search #search [searchQuery]="searchQuery()" [paperType]="paperType()" />
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritySearchPageComponent {
  /**
   * Follows the field only after its debounce, and is not trimmed here.
   */
  protected readonly searchQuery = signal('');
  /** Null means all types. */
  protected readonly paperType = signal<string | null>(null);
}
