/*
 * Passes the label, the prefilled name and the rules to the rename form, and the submitted name to
 * the modal as its result. It saves nothing itself: whoever opened the modal gets the name.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { shadowAccountNameConfiguration } from './form-configuration';
import { RenameFormComponent } from './rename-form.component';

/** Asks for the name of a shadow account. The modal closes with the name. */
@Component({
  selector: 'app-account-details-edit-name',
  imports: [KitTitle, RenameFormComponent, TranslatePipe],
  template: `
    <kit-title>{{ title() }}</kit-title>
    <app-rename-form
      [label]="'account-details.edit-accountname.input-header-text' | translate"
      [formConfiguration]="configuration()"
      [prefilledName]="prefilledName()"
      (submitName)="modal.close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountDetailsEditNameComponent {
  readonly title = input('');
  readonly prefilledName = input<string>();
  readonly currentShadowAccounts = input<readonly string[]>([]);

  protected readonly modal = inject(ModalRef);
  /**
   * The prefilled name is left out of the used names: with ['Bil', 'Ferie'] and 'Bil' prefilled,
   * only 'Ferie' is rejected as already used.
   */
  protected readonly configuration = computed(() =>
    shadowAccountNameConfiguration(this.currentShadowAccounts(), this.prefilledName()),
  );
}
