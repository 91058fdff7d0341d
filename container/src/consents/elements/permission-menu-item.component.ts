/*
 * Shows a menu row for a consent and opens its page when pressed. The row asks the store for the
 * consent by group, and `isValid` decides whether the divider and the item are rendered at all. A
 * press turns `link` into a navigation action for the store.
 */
import { Location } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitItem, loadInView } from '@tx-q7700/kit';
import { Go } from '../../core/contract';
import { GetPermission, type PermissionGroupId } from '../contract';
import { groupValidity } from '../group-validity';
import { ConsentStateComponent } from './consent-state.component';

/** A row that opens the page of a consent. It is hidden if the customer has not given the consent. */
@Component({
  selector: 'tmq-permission-menuitem',
  imports: [ConsentStateComponent, KitItem],
  template: `
    @if (isValid()) {
      @if (includeDivider()) {
        <hr class="kit-divider" />
      }
      <kit-item selectable disclosure="arrow-more" (click)="open()">
        <h3>{{ label() }}</h3>
        <tmq-consent-state slot="end" [isGiven]="isValid()" />
      </kit-item>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermissionMenuItemComponent {
  private readonly location = inject(Location);
  private readonly store = inject(Store);

  /**
   * The text is required here, because this row doesn't look up the consent's own title.
   */
  readonly label = input.required<string>();
  /** Relative to the current page. */
  readonly link = input.required<string>();
  readonly permissionGroup = input.required<PermissionGroupId>();
  readonly includeDivider = input(true, { transform: booleanAttribute });

  protected readonly isValid = groupValidity(this.permissionGroup);

  constructor() {
    // The request belongs to the component and not to the visible row. A row that is still hidden
    // therefore also asks for its consent, and can appear once it turns out to be valid.
    loadInView(this.permissionGroup, (permissionGroup) => this.store.dispatch(GetPermission({ permissionGroup })));
  }

  /**
   * The slash is added here, so `link` comes without one: "cards" becomes "/cards", resolved
   * against the current location.
   */
  protected open(): void {
    this.store.dispatch(Go.withRelativeUrl(`/${this.link()}`, this.location));
  }
}
