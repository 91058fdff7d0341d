import { Directive, ElementRef, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { LivingTelemetryService } from './living-telemetry.service';

interface TrackedEvent extends Event {
  telemetry?: { readonly clickTracked?: boolean };
}

/** Reports each click on the element. If elements with this directive are nested, only the innermost one reports. */
@Directive({ selector: '[qzlTelemetryClick]', host: { '(click)': 'report($event)' } })
export class LivingTelemetryClickDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly route = inject(ActivatedRoute);
  private readonly telemetry = inject(LivingTelemetryService);

  /** The name of the control in telemetry. */
  readonly qzlTelemetryClick = input.required<string>();
  /** `typePostfix` is added to the event's type. All other values are reported unchanged. */
  readonly telemetryData = input<Readonly<Record<string, unknown>>>({});
  readonly attentionLevel = input<string>();
  /** Replaces the event type that is otherwise derived from the name. */
  readonly qzlTelemetryType = input<string>();

  protected report(event: TrackedEvent): void {
    if (event.telemetry?.clickTracked) return;
    event.telemetry = { ...event.telemetry, clickTracked: true };

    const { element } = this;
    const codeName = this.qzlTelemetryClick();
    const postfix = this.telemetryData()['typePostfix'];
    this.telemetry.trackUserAction({
      codeName,
      eventType: 'click',
      href: element.getAttribute('href') ?? undefined,
      attentionLevel: this.attentionLevel(),
      url: this.route.snapshot.url.map(({ path }) => path).join('/') || '/',
      textContent: element.textContent,
      tagName: element.tagName.toLowerCase(),
      domSiblingIndex: [...(element.parentElement?.children ?? [])].indexOf(element),
      ...this.telemetryData(),
      type: this.qzlTelemetryType() ?? `${codeName}${postfix ? `_${String(postfix)}` : ''}_click`,
    });
  }
}
