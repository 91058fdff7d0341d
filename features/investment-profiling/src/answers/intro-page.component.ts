import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { IntroPage } from '../contract';

/** Tells what the questions are about. */
@Component({
  selector: 'tmq-oip-intro-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntroPageComponent {
  readonly page = input<IntroPage | null>();
}
