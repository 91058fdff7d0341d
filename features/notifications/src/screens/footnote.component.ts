/*
 * Shows one text in small, muted print. The parents leave it out when there's no text.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'nfs-footnote',
  template: `<p class="kit-text-xs kit-muted">{{ footnote() }}</p>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FootnoteComponent {
  readonly footnote = input.required<string>();
}
