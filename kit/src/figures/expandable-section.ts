import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  contentChild,
  Directive,
  inject,
  input,
  linkedSignal,
  output,
  TemplateRef,
} from '@angular/core';
import { KitBadge } from '../display/badge';
import { KitButton } from '../display/button';
import { KitCard } from '../display/card';
import { KitSectionHeader } from '../display/section-header';
import { wording } from '../page/wording';

/** Marks the template for one entry of the section. */
@Directive({ selector: '[kitSectionItem], [cx3SectionItem]' })
export class KitSectionItem {
  readonly template = inject<TemplateRef<{ $implicit: unknown }>>(TemplateRef);
}

/** Reports clicks on a row whose content comes from the page's template. The row inside gets the keyboard focus. */
@Directive({ selector: '[kitSectionRow]', host: { class: 'kit-contents', '(click)': 'press.emit()' } })
export class KitSectionRow {
  readonly press = output();
}

/**
 * A section of rows with a button "Show all" or "Show fewer". The page passes the entries to show, and changes them on
 * `expand` and `collapse`.
 */
@Component({
  selector: 'kit-expandable-section, cx3-investment-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitBadge, KitButton, KitCard, KitSectionHeader, KitSectionRow, NgTemplateOutlet],
  host: { class: 'kit-expandable-section', '[attr.title]': 'null' },
  template: `
    <kit-section-header [title]="title()" [count]="allItemsCount()"><ng-content /></kit-section-header>
    <kit-card [class.is-extended]="extendedViewMode()">
      @for (item of items(); track $index) {
        <div kitSectionRow (press)="itemSelected.emit(item)">
          <ng-container *ngTemplateOutlet="row().template; context: { $implicit: item }" />
        </div>
      }
      @if (canExpandCollapse()) {
        <div slot="footer">
          <button kitButton attentionLevel="4" expand [attr.aria-expanded]="isExpanded()" (click)="toggle()">
            @if (isExpanded() ? collapseButtonBadge() : expandButtonBadge(); as badge) {
              <kit-badge themeColor="primary">{{ badge }}</kit-badge>
            }
            {{ isExpanded() ? collapseButtonText() || fewer : expandButtonText() || all }}
          </button>
        </div>
      }
    </kit-card>
  `,
})
export class KitExpandableSection<T> {
  readonly title = input('');
  readonly items = input<readonly T[]>([]);
  readonly allItemsCount = input<number>();
  readonly canExpandCollapse = input(false, { transform: booleanAttribute });
  readonly expandButtonText = input('');
  readonly collapseButtonText = input('');
  readonly expandButtonBadge = input<string>();
  readonly collapseButtonBadge = input<string>();
  /** Only changes the style: the page's template shows more details in each row. */
  readonly extendedViewMode = input(false, { transform: booleanAttribute });
  readonly itemSelected = output<T>();
  readonly expand = output();
  readonly collapse = output();

  protected readonly row = contentChild.required(KitSectionItem);
  /**
   * Starts expanded if the page passes all entries from the start, for example because the customer chose so earlier.
   */
  protected readonly isExpanded = linkedSignal<readonly T[], boolean>({
    source: this.items,
    computation: (items, before) => {
      const count = this.allItemsCount();
      return count === undefined ? (before?.value ?? false) : items.length >= count;
    },
  });
  protected readonly all = wording('Vis alle', 'Show all');
  protected readonly fewer = wording('Vis færre', 'Show fewer');

  protected toggle(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
    (this.isExpanded() ? this.expand : this.collapse).emit();
  }
}
