import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import { NavigationService } from '../shell';

/** A button that opens the search for securities. */
@Component({
  selector: 'cx3-search-button',
  imports: [KitButton, KitIcon, TranslatePipe],
  template: `
    <button
      kitButton
      attentionLevel="3"
      size="sm"
      data-testid="search"
      [attr.aria-label]="'investment.search-tooltip' | translate"
      (click)="showPaperSearch()"
    >
      <kit-icon name="search" />{{ 'investment.search-button' | translate }}
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchButtonComponent {
  private readonly navigation = inject(NavigationService);

  protected showPaperSearch(): void {
    this.navigation.goToSearch();
  }
}
