import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-app-favorites-create-list-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesCreateListModalComponent {}
