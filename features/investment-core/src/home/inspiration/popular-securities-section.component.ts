/*
 * Shows securities in one of two layouts with the same data: a list at the breakpoints sm, md and
 * lg, and a table otherwise. Without securities, a card with an empty state takes their place. The
 * component opens nothing itself; it tells the parent which security was selected or that the
 * button in the heading was clicked.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitEmptyState, KitSectionHeader } from '@tx-q7700/kit';
import { SecurityListComponent, SecurityTableComponent, VisibleDirective } from '../../kit';
import type { SecuritySummary } from '../../gateway';

/** The securities that other customers view most. */
@Component({
  selector: 'cx3-popular-securities-section',
  imports: [
    KitButton,
    KitCard,
    KitEmptyState,
    KitSectionHeader,
    SecurityListComponent,
    SecurityTableComponent,
    TranslatePipe,
    VisibleDirective,
  ],
  template: `
    <kit-section-header [title]="'home.inspiration.popular-securities.section.title' | translate">
      <button
        slot="end"
        kitButton
        type="button"
        attentionLevel="4"
        size="sm"
        data-testid="about-popular"
        (click)="readMoreLinkClicked.emit()"
      >
        {{ 'home.inspiration.popular-securities.section.read-more' | translate }}
      </button>
    </kit-section-header>
    @if (securities().length > 0) {
      <cx3-security-list
        *cx3NgVisible="{ breakpoints: ['sm', 'md', 'lg'] }; else table"
        [securities]="securities()"
        (securitySelected)="securityIdSelected.emit($event.id)"
      />
      <ng-template #table>
        <cx3-security-table [securities]="securities()" (securitySelected)="securityIdSelected.emit($event.id)" />
      </ng-template>
    } @else {
      <kit-card hasPadding>
        <kit-empty-state [subtitle]="'home.inspiration.popular-securities.section.empty-state.subtitle' | translate" />
      </kit-card>
    }
  `,
  styleUrl: './slides.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PopularSecuritiesSectionComponent {
  /**
   * The default makes the template show the empty state as long as the parent passes nothing.
   */
  readonly securities = input<readonly SecuritySummary[]>([]);
  /**
   * List and table emit a whole security, but the template passes on just its id, so the parent
   * handles both layouts alike.
   */
  readonly securityIdSelected = output<string>();
  readonly readMoreLinkClicked = output();
}
