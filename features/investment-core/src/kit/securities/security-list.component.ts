/*
 * Lists securities as rows and emits the one that is pressed. The rows are defined once as a
 * template, which is placed either directly or inside a new card, so both layouts behave alike.
 */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitCard } from '@tx-q7700/kit';
import type { ListedSecurity } from './security';
import { SecurityListItemComponent } from './security-list-item.component';

/**
 * Rows are tracked by object identity, so a new object for the same security gets a new row.
 */
@Component({
  selector: 'cx3-security-list',
  imports: [KitCard, NgTemplateOutlet, SecurityListItemComponent],
  template: `
    @if (inCard()) {
      <ng-container [ngTemplateOutlet]="rows" />
    } @else {
      <kit-card><ng-container [ngTemplateOutlet]="rows" /></kit-card>
    }
    <ng-template #rows>
      @for (security of securities(); track security) {
        <cx3-security-list-item [security]="security" (click)="securitySelected.emit(security)" />
      }
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityListComponent<T extends ListedSecurity> {
  readonly securities = input<readonly T[]>([]);
  /** Set to true if the list is already inside a card. */
  readonly inCard = input(false, { transform: booleanAttribute });
  /**
   * Emits the very object from the input, with the caller's own type.
   */
  readonly securitySelected = output<T>();
}
