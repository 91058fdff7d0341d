/*
 * Draws a clickable header with the group's sums above an expandable body that lists its
 * insurances. The open state lives in one signal, which drives the arrow, the aria-expanded
 * attribute, the header and the body alike. A click flips it, tells the parent, and records the
 * action when the group opens.
 */
import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitExpandable, KitIcon, KitItem } from '@tx-q7700/kit';
import { RiskInsuranceTelemetryService } from '../../data';
import { AccordionListItemComponent } from '../../lists';
import { AccordionListBodyComponent } from './accordion-list-body.component';
import type { AccordionListContent } from './accordion-list-content';

/** A group of insurances: its sum, and the insurances when it is open. */
@Component({
  selector: 'accordion-list',
  imports: [
    AccordionListBodyComponent,
    AccordionListItemComponent,
    KitAvatar,
    KitExpandable,
    KitIcon,
    KitItem,
    TranslatePipe,
  ],
  template: `
    @let group = content();
    <kit-item
      selectable
      [attr.aria-expanded]="isExpanded()"
      [disclosure]="isExpanded() ? 'arrow-up' : 'arrow-down'"
      (click)="toggle()"
    >
      <kit-avatar slot="start"><kit-icon [name]="group.iconName" [customName]="group.customIconName" /></kit-avatar>
      <accordion-list-item
        [isHeader]="true"
        [isExpanded]="isExpanded()"
        [title]="group.title | translate"
        [subtitle]="group.subtitle && (group.subtitle | translate)"
        [amount]="group.amount"
        [monthlyAmount]="group.monthlyAmount"
        [lumpAmount]="group.lumpAmount"
      />
    </kit-item>
    <kit-expandable [expanded]="isExpanded()">
      <accordion-list-body [insurances]="group.insurances" [isExpanded]="isExpanded()" />
    </kit-expandable>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionListComponent {
  private readonly telemetry = inject(RiskInsuranceTelemetryService);

  readonly content = input.required<AccordionListContent>();
  readonly telemetryId = input.required<string>();
  /**
   * Emits the new state after each click, true for open. The parent gets no event for the initial
   * closed state, so it has to start from false itself.
   */
  readonly expansionChanged = output<boolean>();

  /**
   * Private to this instance: the parent can follow the state through `expansionChanged` but can't
   * set it, and several groups can be open at once.
   */
  protected readonly isExpanded = signal(false);

  protected toggle(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
    // Must come after the update, because the signal is read again here and would otherwise report
    // the old state.
    this.expansionChanged.emit(this.isExpanded());
    // Closing ends here, so opening, closing and opening again gives three events for the parent
    // but two tracked actions.
    if (!this.isExpanded()) return;
    this.telemetry.trackUserAction({ type: 'prg_risk_insurance_user_expanded_list', listId: this.telemetryId() });
  }
}
