import {
  ChangeDetectionStrategy,
  Component,
  Directive,
  ElementRef,
  inject,
  type OnDestroy,
  type OnInit,
  signal,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular';
import type { Unsubscribable } from 'rxjs';
import { isNotLoaded } from '../apis/not-loaded';
import { MICRO_FRONTEND_ELEMENT_API } from './element-api';

/**
 * Loads the application of this element, and tells the element whether it is visible. If the application can't be
 * loaded, the element stays empty. A page that needs it can check `hasFailed` and call `load` again.
 */
@Directive({ selector: '[cvxMicroFrontend]', exportAs: 'cvxMicroFrontend' })
export class MicroFrontendDirective implements OnInit, OnDestroy {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly elements = inject(MICRO_FRONTEND_ELEMENT_API);
  private readonly route = inject(ActivatedRoute, { optional: true });
  private subscription?: Promise<Unsubscribable>;
  readonly hasFailed = signal(false);

  /** The address of the route around the element, if there is one. */
  getMountPath(): string | undefined {
    return this.route ? mountPathOf(this.route) : undefined;
  }

  ngOnInit(): void {
    this.load();
  }

  load(): void {
    this.hasFailed.set(false);
    this.subscription = this.elements.onElementInit(this.element, this.getMountPath());
    this.subscription.catch((error: unknown) => this.hasFailed.set(isNotLoaded(error)));
  }

  ngOnDestroy(): void {
    endOnceThere(this.subscription);
  }
}

/**
 * A route's page that belongs to another application. Creates the element `componentName` from the route's data. The
 * route has a child "**" with the same component, which leaves all deeper addresses to the application.
 */
@Component({ selector: 'cvx-mf-container', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class MicroFrontendContainerComponent implements OnInit, OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly elements = inject(MICRO_FRONTEND_ELEMENT_API);
  private readonly route = inject(ActivatedRoute);
  private readonly outlet = inject(IonRouterOutlet);
  private subscription?: Promise<Unsubscribable>;

  ngOnInit(): void {
    const element = document.createElement(this.route.snapshot.data['componentName'] as string);
    element.classList.add('ion-page');
    if (this.outlet.canGoBack()) element.classList.add('can-go-back');
    this.subscription = this.elements.onElementInit(element, mountPathOf(this.route), this.outlet);
    this.subscription.catch(() => undefined); // can't fail here: the route has already loaded the application
    this.host.append(element);
  }

  ngOnDestroy(): void {
    endOnceThere(this.subscription);
  }
}

function mountPathOf({ snapshot }: ActivatedRoute): string {
  return `/${snapshot.pathFromRoot.flatMap(({ url }) => url.map(({ path }) => path)).join('/')}`;
}

function endOnceThere(subscription?: Promise<Unsubscribable>): void {
  subscription?.then(
    (found) => found.unsubscribe(),
    () => undefined, // the failure was already reported
  );
}
