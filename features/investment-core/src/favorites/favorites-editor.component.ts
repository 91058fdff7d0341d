import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-favorites-editor', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class FavoritesEditorComponent {}
