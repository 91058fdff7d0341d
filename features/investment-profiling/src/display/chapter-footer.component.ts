import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ChapterSummary } from '../contract';

/** Opens what a chapter comes to. */
@Component({
  selector: 'tmq-oip-chapter-footer',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChapterFooterComponent {
  readonly summary = input<ChapterSummary | null>();
  readonly isLoading = input(true, { transform: booleanAttribute });
}
