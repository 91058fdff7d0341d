/*
 * Hosts a single element without a route of its own in a feature application. The element is
 * created by hand because its name is known only from the address. It gets its inputs, joins the
 * page, and is then handed to the element API, whose subscription lives as long as this page.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  type OnDestroy,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { KitPage } from '@tx-q7700/kit';
import { Subscription } from 'rxjs';
import { ContainerElementApi } from '../container-element-api';

/** Shows one element of a feature application. The query parameter `input` has its inputs as JSON. */
@Component({
  selector: 'e2e-element-page',
  imports: [KitPage],
  template: `<kit-page [title]="name" defaultBackHref="/e2e"><div #place></div></kit-page>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ElementPageComponent implements AfterViewInit, OnDestroy {
  private readonly elements = inject(ContainerElementApi);
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  private readonly route = inject(ActivatedRoute).snapshot;
  protected readonly name = this.route.url[0].path;
  /**
   * Starts as a settled empty subscription, so destroying the page works even if the view was
   * never initialised.
   */
  private subscription = Promise.resolve(Subscription.EMPTY);

  ngAfterViewInit(): void {
    const element = document.createElement(this.name);
    // Inputs are set before the element is attached, so they are there when it connects.
    // `input={"id":"7"}` sets `id` to `7`, and without the parameter nothing is set.
    Object.assign(element, JSON.parse(this.route.queryParamMap.get('input') ?? '{}'));
    this.place().nativeElement.append(element);
    this.subscription = this.elements.onElementInit(element);
  }

  ngOnDestroy(): void {
    // The page can close before the promise settles. The subscription is then ended as soon as it
    // arrives.
    void this.subscription.then((subscription) => subscription.unsubscribe());
  }
}
