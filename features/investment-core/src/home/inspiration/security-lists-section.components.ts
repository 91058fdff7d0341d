/*
 * Shows lists of securities as rows below each other in one card, not as slides. A row has a title
 * and, if there is one, a subtitle. A click emits the row's whole data, which the section hands to
 * its parent unchanged, so the parent has both the id to navigate with and the title to report.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { SecurityListCard } from '../../gateway';

@Component({
  selector: 'cx3-security-list-card',
  imports: [KitItem],
  template: `
    <kit-item selectable disclosure="arrow-more" (click)="securityListClicked.emit(securityListCard())">
      <h3>{{ securityListCard().title }}</h3>
      @if (securityListCard().subtitle; as subtitle) {
        <p>{{ subtitle }}</p>
      }
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityListCardComponent {
  readonly securityListCard = input.required<SecurityListCard>();
  readonly securityListClicked = output<SecurityListCard>();
}

/** Lists of securities that the bank has selected. */
@Component({
  selector: 'cx3-security-lists-section',
  imports: [KitCard, KitSectionHeader, SecurityListCardComponent, TranslatePipe],
  template: `
    <kit-section-header [title]="'home.inspiration.security-lists.title' | translate" />
    <kit-card>
      @for (card of securityLists(); track card.id) {
        <cx3-security-list-card [securityListCard]="card" (securityListClicked)="securityListSelected.emit($event)" />
      }
    </kit-card>
  `,
  styleUrl: './slides.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityListsSectionComponent {
  /**
   * Rows are tracked by id, so ids should be unique, and a reload with the same ids keeps the
   * existing rows.
   */
  readonly securityLists = input<readonly SecurityListCard[]>([]);
  readonly securityListSelected = output<SecurityListCard>();
}
