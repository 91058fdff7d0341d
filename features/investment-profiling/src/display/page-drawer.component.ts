/*
 * Puts a title above a list of text sections and leaves the rendering of the sections to a child
 * component.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitTitle } from '@tx-q7700/kit';
import type { TextSection } from '../contract';
import { TextSectionsComponent } from './text-sections.component';

/** A drawer with texts from the server. */
@Component({
  selector: 'tmq-oip-page-drawer',
  imports: [KitTitle, TextSectionsComponent],
  template: `
    <kit-title>{{ title() }}</kit-title>
    <tmq-oip-text-sections class="kit-pre-line" [sections]="sections()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageDrawerComponent {
  readonly title = input('');
  /**
   * Both inputs have empty defaults, so the drawer can be created before its texts are set.
   */
  readonly sections = input<readonly TextSection[]>([]);
}
