import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** Asks for the next part of a list; `complete` tells that it has come, and whether it was the last. */
export interface LoadOnDemandEvent {
  complete(noMore?: boolean): void;
}

/** Last element of a long list: asks for more as it comes near. */
@Component({
  selector: 'kit-load-more',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `{{ endText() }}`,
})
export class KitLoadMore {
  readonly endText = input('');
  readonly loadOnDemand = output<LoadOnDemandEvent>();

  /** Arms it again, for a list that starts anew. */
  enable(): void {}
}
