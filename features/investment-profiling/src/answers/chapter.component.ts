import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { ChapterPage } from '../contract';

/** The parts of a flow, and how far the customer is with them. */
@Component({
  selector: 'tmq-oip-chapter',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChapterComponent {
  readonly page = input<ChapterPage | null>();
  /** The module to open; nothing where the button leads on. */
  readonly navigate = output<string | undefined>();
}
