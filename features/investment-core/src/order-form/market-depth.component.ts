import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { MarketDepth } from '../contract';

/** The first layer of a security's order book. */
@Component({ selector: 'cx3-investment-market-depth', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class MarketDepthComponent {
  readonly firstLayer = input<MarketDepth | null>();
  readonly selectedSecurityId = input<string>();

  readonly agreementAccepted = output();
}
