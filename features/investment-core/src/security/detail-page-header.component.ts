import { DecimalPipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitPageHeader } from '@tx-q7700/kit';
import type { PageHeaderData } from '../gateway';

/** The name and the price that the page is about. */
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

/** A star that is full while the security is on one of the customer's lists; a press leads to them. */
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
    /* The star lines up with the edge of the page, not the button around it. */
    :host {
      margin-inline-end: -12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteButtonComponent {
  readonly isFavorite = input(false, { transform: booleanAttribute });
}
