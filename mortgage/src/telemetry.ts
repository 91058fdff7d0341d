import { Directive, inject, input, type OnInit } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';

type Properties = Readonly<Record<string, unknown>>;

/** Reports clicks on the element under the given name. */
@Directive({ selector: '[appClicked]', host: { '(click)': 'report()' } })
export class ClickTelemetryDirective {
  readonly appClicked = input('');
  readonly metricParams = input<Properties>({});
  private readonly telemetry = inject(TelemetryService);

  protected report(): void {
    this.telemetry.trackUserAction({ ...this.metricParams(), type: 'rkp_clicked', element: this.appClicked() });
  }
}

/** Reports once, under the given name, that the element has been rendered. */
@Directive({ selector: '[appRendered]' })
export class RenderTelemetryDirective implements OnInit {
  readonly appRendered = input('');
  readonly metricParams = input<Properties>({});
  private readonly telemetry = inject(TelemetryService);

  ngOnInit(): void {
    this.telemetry.trackUserAction({ ...this.metricParams(), type: 'rkp_rendered', element: this.appRendered() });
  }
}
