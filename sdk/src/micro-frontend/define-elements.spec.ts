/*
 * Checks that a `title` reaches the component and leaves no attribute, for elements created before
 * and after the definition.
 */
import { ChangeDetectionStrategy, Component, Injector, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { defineElements } from './define-elements';

@Component({ selector: 'test-card', template: '{{ title() }}', changeDetection: ChangeDetectionStrategy.OnPush })
class CardComponent {
  readonly title = input('');
}

it('passes the title to the component, and removes the attribute, so that there is no tooltip', async () => {
  // Not defined yet, so the browser reports its attribute only when `defineElements` upgrades it.
  const early = document.createElement('test-titled-card');
  early.title = 'Set early';
  document.body.append(early);
  defineElements(TestBed.inject(Injector), { 'test-titled-card': CardComponent });
  const late = document.createElement('test-titled-card');
  document.body.append(late);
  // Already defined, so the callback runs during this call.
  late.setAttribute('title', 'Set late');
  // Renders the inputs, which the text content depends on.
  await TestBed.tick();
  expect([early, late].map((card) => card.textContent)).toEqual(['Set early', 'Set late']);
  expect([early, late].map((card) => card.hasAttribute('title'))).toEqual([false, false]);
});
