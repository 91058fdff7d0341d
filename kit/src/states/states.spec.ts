/*
 * Checks how parts of a page look and what screen readers get while data loads, after it failed,
 * after an action ended and when a sum lacks items. Page hosts the loading and failure elements
 * and switches them with signals, while KitOutcome and KitLacking are created directly and get
 * their inputs through setInput. The small helpers inside the tests run change detection before
 * they read the DOM, because a changed signal or input shows up only after that. Tests that depend
 * on waiting use fake timers and move the time themselves.
 */
import { ChangeDetectionStrategy, Component, LOCALE_ID, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';
import { KitFailed, KitLacking, KitLoading, KitOutcome, KitPlaceholder } from '.';
import { KitEmptyState } from '../display';

@Component({
  imports: [KitEmptyState, KitFailed, KitLoading, KitPlaceholder],
  template: `
    <kit-loading shape="rows" what="dine konti" [loading]="isLoading()">Lønkonto</kit-loading>
    @if (isLoading()) {
      <kit-placeholder shape="chart" what="dit forbrug" />
    }
    @if (hasFailed()) {
      <kit-failed what="dine konti" [kept]="isKept()" (retry)="retries.set(retries() + 1)" />
      <kit-empty-state title="Ingen kort" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Page {
  readonly isLoading = signal(true);
  readonly hasFailed = signal(false);
  readonly isKept = signal(false);
  readonly retries = signal(0);
}

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [{ provide: LOCALE_ID, useValue: 'da' }] });
});

it('announces loading once, and only if it takes longer than 0.3 s', () => {
  vi.useFakeTimers();
  vi.advanceTimersByTime(3_600_000); // so that a message of an earlier test doesn't suppress this one
  const fixture = TestBed.createComponent(Page);
  // Returns the texts of all status regions that aren't empty. A region may be in the page without
  // text, so counting regions would prove nothing.
  const said = () => {
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    return [...page.querySelectorAll('[role=status]')].map((each) => each.textContent.trim()).filter(Boolean);
  };
  // This first call also renders the page, which starts the wait. Nothing may be said 299 ms
  // later, and 1 ms more reaches the limit of 300 ms.
  expect(said()).toEqual([]);
  vi.advanceTimersByTime(299);
  expect(said()).toEqual([]);
  vi.advanceTimersByTime(1);
  // Both kit-loading and kit-placeholder are loading, yet one text is expected. The pattern fits
  // "dine konti" as well as "dit forbrug", so either of them may speak.
  expect(said()).toEqual([expect.stringMatching(/^Henter di/)]);
  fixture.componentInstance.isLoading.set(false);
  expect(said()).toEqual([]);
  expect(fixture.nativeElement.textContent).toContain('Lønkonto');
});

it('says what could not be loaded and lets the customer try again, with and without older data', () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Page);
  const page = fixture.nativeElement as HTMLElement;
  fixture.componentInstance.hasFailed.set(true);
  for (const isKept of [false, true]) {
    fixture.componentInstance.isKept.set(isKept);
    fixture.detectChanges();
    const failed = page.querySelector('kit-failed') as HTMLElement;
    expect(failed.textContent).toContain('Vi kan ikke hente dine konti');
    const button = failed.querySelector('button')!;
    const isBusy = () => {
      fixture.detectChanges();
      return button.classList.contains('is-busy');
    };
    expect(isBusy()).toBe(false);
    button.click();
    expect(isBusy()).toBe(true);
    // Page leaves hasFailed set after a retry, so the button has to stop being busy by time alone.
    vi.advanceTimersByTime(1000);
    expect(isBusy()).toBe(false);
  }
  // One click in each round of the loop, without and with older data.
  expect(fixture.componentInstance.retries()).toBe(2);
  // A title left on the host would appear as a tooltip in browsers. ":scope >" limits the second
  // check to Page's own empty state, so a button within kit-failed doesn't count.
  expect(page.querySelector('kit-empty-state[title], :scope > kit-empty-state button')).toBeNull();
});

it('has a text for screen readers for each outcome', () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(KitOutcome);
  const said = () => {
    fixture.detectChanges();
    return fixture.nativeElement.querySelector('[role=status]').textContent;
  };
  fixture.componentRef.setInput('outcome', 'unknown');
  fixture.componentRef.setInput('title', 'Vi ved endnu ikke, om pengene er overført.');
  fixture.componentRef.setInput('subtitle', 'Se din konto, før du prøver igen.');
  expect(said()).toBe(''); // screen readers ignore a region that is added together with its text
  vi.runAllTimers();
  expect(said()).toBe('Vi ved endnu ikke, om pengene er overført. Se din konto, før du prøver igen.');
  fixture.componentRef.setInput('outcome', 'done');
  fixture.componentRef.setInput('title', 'Pengene er overført.');
  fixture.componentRef.setInput('happened', '125,50 kr. til Opsparing.');
  // The region exists by now, so its new text is expected without running timers. The subtitle set
  // earlier stays and comes after what happened.
  expect(said()).toBe('Pengene er overført. 125,50 kr. til Opsparing. Se din konto, før du prøver igen.');
});

it('names the items that are missing from a sum', () => {
  const fixture = TestBed.createComponent(KitLacking);
  const textFor = (...names: (string | undefined)[]) => {
    fixture.componentRef.setInput('names', names);
    fixture.detectChanges();
    return fixture.nativeElement.textContent;
  };
  // Undefined names are skipped. Both calls use one fixture, so the second also proves that the
  // old text goes away when no names are left.
  expect([textFor('Bolig', undefined, 'Bil'), textFor()]).toEqual(['Uden tal for Bolig og Bil', '']);
});
