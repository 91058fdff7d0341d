import { DecimalPipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitPageHeader } from '@tx-q7700/kit';
import type { PageHeaderData } from '../gateway';

/** The name and the price at the top of the page. */
@Component({
  selector: 'cx3-detail-page-header',
  imports: [DecimalPipe, KitPageHeader],
  template: `
    @let header = this.header();
    <kit-page-header
      [title]="header.title"
      [value]="(header.value | number: '1.2-4') ?? ''"
      [unit]="header.valueUnit ?? ''"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailPageHeaderComponent {
  readonly header = input.required<PageHeaderData>();
}

/**
 * A star button, filled if the security is on one of the customer's favourite lists. The page opens the lists on a
 * click.
 */
@Component({
  selector: 'cx3-favorite-button',
  imports: [KitButton, KitIcon, TranslatePipe],
  template: `
    <button
      kitButton
      iconOnly
      class="plain"
      data-testid="favorite"
      [attr.aria-label]="
        (isFavorite() ? 'investment.securities.favorite-button.change' : 'investment.securities.favorite-button.add')
          | translate
      "
    >
      <kit-icon [customName]="isFavorite() ? 'star-filled' : 'star-empty'" />
    </button>
  `,
  styles: `
    /* Aligns the star with the edge of the page, instead of the invisible edge of the button. */
    :host {
      margin-inline-end: -12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteButtonComponent {
  readonly isFavorite = input(false, { transform: booleanAttribute });
}
