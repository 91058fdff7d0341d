import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitBadge, KitCard, KitIcon, KitItem, KitTitle } from '@tx-q7700/kit';
import { ViewButtonPresentation, type ViewPresentation } from '../cards/view-button-presentation';

/** Explains to an adviser what drafts are, and what the badges of views mean. */
@Component({
  selector: 'my-finances-about-drafts',
  imports: [KitBadge, KitCard, KitIcon, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'wealth.my-finances.overview.draft.about-drafts.header' | translate }}</kit-title>
    <div class="kit-stack">
      <p>{{ 'wealth.my-finances.overview.draft.about-drafts.subtitle' | translate }}</p>
      <kit-card>
        @for (row of legend; track row.key) {
          <kit-item>
            <kit-badge slot="start" [themeColor]="row.badge.color">
              <kit-icon
                size="xs"
                [name]="row.badge.isCustomIcon ? '' : row.badge.iconName"
                [customName]="row.badge.isCustomIcon ? row.badge.iconName : ''"
              />
            </kit-badge>
            {{ row.key | translate }}
          </kit-item>
        }
      </kit-card>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AboutDraftsComponent {
  protected readonly legend: readonly { key: string; badge: ViewPresentation }[] = [
    {
      key: 'wealth.my-finances.overview.draft.about-drafts.shared',
      badge: ViewButtonPresentation.CUSTOMER_VIEW_EDITABLE,
    },
    {
      key: 'wealth.my-finances.overview.draft.about-drafts.shared-readonly',
      badge: ViewButtonPresentation.CUSTOMER_VIEW_READONLY,
    },
    { key: 'wealth.my-finances.overview.draft.about-drafts.waiting', badge: ViewButtonPresentation.DRAFT_WAITING },
    { key: 'wealth.my-finances.overview.draft.about-drafts.rejected', badge: ViewButtonPresentation.DRAFT_REJECTED },
    { key: 'wealth.my-finances.overview.draft.about-drafts.draft', badge: ViewButtonPresentation.DRAFT_CREATED },
  ];
}
