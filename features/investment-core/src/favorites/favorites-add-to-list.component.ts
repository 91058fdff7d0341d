import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-favorites-add-to-list', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class FavoritesAddToListComponent {}
