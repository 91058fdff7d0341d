/*
 * Renders the directive and the route's page against a fake container, and checks what they pass
 * to `onElementInit` and when they unsubscribe. The fake's promise stays open until a test calls
 * `answer`, so a test can destroy the page before the container has answered.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular';
import { beforeEach, expect, it, vi } from 'vitest';
import { MICRO_FRONTEND_ELEMENT_API } from './element-api';
import { MicroFrontendContainerComponent, MicroFrontendDirective } from './element-hosting';

const segments = (...paths: string[]) => ({ url: paths.map((path) => ({ path })) });
/**
 * Parents without segments add nothing to the address: [], ["tmq"], [] and ["for-you", "talks"]
 * give "/tmq/for-you/talks".
 */
const route = {
  snapshot: {
    data: { componentName: 'cx9-mf-talks' },
    pathFromRoot: [segments(), segments('tmq'), segments(), segments('for-you', 'talks')],
  },
};

const onElementInit = vi.fn();
let answer: (subscription: { unsubscribe(): void }) => void;
beforeEach(() => {
  // A new promise for each test, with `answer` belonging to the latest one.
  onElementInit.mockReset().mockReturnValue(new Promise((resolve) => (answer = resolve)));
});

@Component({
  imports: [MicroFrontendDirective],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: '<cx9-mf-talks cvxMicroFrontend="@tx-q7700/cx9-mf-talks" />',
})
class Page {}

it.each([
  [true, 'ion-page can-go-back'],
  [false, 'ion-page'],
])('shows the element as the page of its route; the page stack can go back: %s', async (canGoBack, classes) => {
  // The component only asks `canGoBack` and passes the outlet on, so this is enough.
  const outlet = { canGoBack: () => canGoBack };
  TestBed.configureTestingModule({
    providers: [
      { provide: MICRO_FRONTEND_ELEMENT_API, useValue: { onElementInit } },
      { provide: ActivatedRoute, useValue: route },
      { provide: IonRouterOutlet, useValue: outlet },
    ],
  });
  const fixture = TestBed.createComponent(MicroFrontendContainerComponent);
  await fixture.whenStable();
  const element = (fixture.nativeElement as HTMLElement).firstElementChild!;
  expect([element.localName, element.className]).toEqual(['cx9-mf-talks', classes]);
  expect(onElementInit).toHaveBeenCalledWith(element, '/tmq/for-you/talks', outlet);

  const unsubscribe = vi.fn();
  // Destroyed before the answer: the subscription arrives later and must still be ended, exactly
  // once.
  fixture.destroy();
  answer({ unsubscribe });
  await vi.waitFor(() => expect(unsubscribe).toHaveBeenCalledOnce());
});

it.each([
  ['on a route', route, '/tmq/for-you/talks'],
  ['outside any route', undefined, undefined],
])('passes an element %s to the container', async (_, around, mountPath) => {
  // With `undefined` as the route, the directive has no address to pass, but still has to load the
  // application.
  TestBed.configureTestingModule({
    providers: [
      { provide: MICRO_FRONTEND_ELEMENT_API, useValue: { onElementInit } },
      { provide: ActivatedRoute, useValue: around },
    ],
  });
  const fixture = TestBed.createComponent(Page);
  await fixture.whenStable();
  const element = (fixture.nativeElement as HTMLElement).querySelector('cx9-mf-talks');
  expect(onElementInit).toHaveBeenCalledWith(element, mountPath);
});
