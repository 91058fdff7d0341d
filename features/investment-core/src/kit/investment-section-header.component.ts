/*
 * Draws a section heading through the kit's header, and works out the size of the title and the
 * text for the number of items. The number serves as the subtitle if there is neither a title nor
 * a custom subtitle. Only with a `modal` id does the template listen for the information event,
 * and it then emits that id. The projected content sits in one shared template, because
 * `ng-content` can't be filled in both branches.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  LOCALE_ID,
  output,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitSectionHeader } from '@tx-q7700/kit';

const DEFAULT_COUNT = { one: 'investment.section-header.count.one', other: 'investment.section-header.count.other' };
/**
 * Maps the key that a page passes to its singular and plural texts. A key that is not listed here
 * gets the default texts, so a new counting text needs an entry.
 */
const COUNTS: Partial<Record<string, typeof DEFAULT_COUNT>> = {
  'investment.securities.table.count': {
    one: 'investment.securities.table.count.one',
    other: 'investment.securities.table.count.other',
  },
  'home.overview.holdings.securities-count': {
    one: 'home.overview.holdings.securities-count.one',
    other: 'home.overview.holdings.securities-count.other',
  },
};

/** The heading of a section, with the number of items and an optional button that explains the section. */
@Component({
  selector: 'cx3-investment-section-header',
  imports: [KitSectionHeader, NgTemplateOutlet, TranslatePipe],
  host: { class: 'cx3-section-header', '[style.--cx3-title-size]': 'fontSize()', '[attr.title]': 'null' },
  template: `
    @let count = countKey() ? (countKey()! | translate: { count: allItemsCount() }) : undefined;
    @if (modal(); as key) {
      <kit-section-header
        [title]="title() ?? ''"
        [subtitle]="customSubtitle() || (title() ? '' : count) || ''"
        [count]="count"
        (information)="openInformationModal.emit(key)"
      >
        <ng-container [ngTemplateOutlet]="beside" />
      </kit-section-header>
    } @else {
      <kit-section-header
        [title]="title() ?? ''"
        [subtitle]="customSubtitle() || (title() ? '' : count) || ''"
        [count]="count"
      >
        <ng-container [ngTemplateOutlet]="beside" />
      </kit-section-header>
    }
    <ng-template #beside><ng-content /></ng-template>
  `,
  styles: `
    .cx3-section-header {
      display: block;
    }
    .cx3-section-header h2 {
      font-size: var(--cx3-title-size, var(--kit-font-size-md));
    }
  `,
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentSectionHeaderComponent {
  /**
   * Takes the plural rules of the app's locale once, when the component is created.
   */
  private readonly plurals = new Intl.PluralRules(inject(LOCALE_ID));

  readonly title = input<string>();
  /** A short size name such as "n" or "lg". Unknown names get the medium size. */
  readonly titleSize = input<string>();
  readonly customSubtitle = input<string>();
  readonly allItemsCount = input<number>();
  /** The translation key of the text that contains the number. */
  readonly allItemsCountTranslateKey = input<string>();
  /** The id of the text that explains the section. */
  readonly modal = input<string>();
  readonly openInformationModal = output<string>();

  /**
   * "lg" gives `var(--kit-font-size-lg, var(--kit-font-size-md))`, so a name without a matching
   * variable ends at the medium size. Null removes the property from the host, and the
   * stylesheet's own fallback applies.
   */
  protected readonly fontSize = computed(() => {
    const size = this.titleSize() === 'sml' ? 'sm' : this.titleSize();
    return size ? `var(--kit-font-size-${size}, var(--kit-font-size-md))` : null;
  });
  protected readonly countKey = computed(() => {
    const count = this.allItemsCount();
    // Compares with undefined and null instead of testing for a falsy value, so that a count of 0
    // is still shown.
    if (count === undefined || count === null) return undefined;
    const texts = COUNTS[this.allItemsCountTranslateKey() ?? ''] ?? DEFAULT_COUNT;
    // In English or Danish, 1 selects the singular and 0 or 5 the plural. Other categories that
    // some languages have, such as "few", use the plural text, too.
    return this.plurals.select(count) === 'one' ? texts.one : texts.other;
  });
}
