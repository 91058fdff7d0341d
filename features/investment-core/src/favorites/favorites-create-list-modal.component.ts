/*
 * Collects a valid list name and closes the modal with it. The button in the footer and the Enter
 * key in the form both end in `save`, and nothing is sent from here: whoever opened the modal gets
 * the name and has to create the list.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitTitle, ModalRef } from '@tx-q7700/kit';
import { favoriteListName, FavoriteListNameComponent } from './favorite-list-name.component';

/** Asks for the name of a new list. The name is the modal's result. */
@Component({
  selector: 'cx3-app-favorites-create-list-modal',
  imports: [FavoriteListNameComponent, KitButton, KitFooter, KitTitle, ReactiveFormsModule, TranslatePipe],
  template: `
    <kit-title>{{ 'favorites.create-list.title' | translate }}</kit-title>
    <form [formGroup]="form" (ngSubmit)="save()">
      <cx3-favorite-list-name [control]="form.controls.listname" />
    </form>
    <kit-footer>
      <button kitButton type="button" data-testid="save-list" [disabled]="form.invalid" (click)="save()">
        {{ 'favorites.create-list.save' | translate }}
      </button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesCreateListModalComponent {
  /**
   * The type parameter is the type of the result, here the name.
   */
  private readonly modal = inject<ModalRef<string>>(ModalRef);

  protected readonly form = new FormGroup({ listname: favoriteListName() });

  protected save(): void {
    // The check is needed although the button is disabled for an invalid name, because the button
    // is outside the form and Enter submits the form without it.
    if (this.form.valid) void this.modal.close(this.form.controls.listname.value);
  }
}
