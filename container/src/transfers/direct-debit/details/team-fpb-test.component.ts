/*
 * Prints the agreement details from the store as indented JSON, and updates the text whenever the
 * stored value changes, since it reads them through a signal.
 */
import { JsonPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { getBsDetails } from '../contract';

/** For testers: shows the stored data of the agreement. */
@Component({
  selector: 'tmq-team-fpb-test',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [JsonPipe],
  template: `<pre>{{ details() | json }}</pre>`,
  styles: `
    pre {
      white-space: pre-wrap;
    }
  `,
})
export class TeamFpbTestComponent {
  protected readonly details = inject(Store).selectSignal(getBsDetails);
}
