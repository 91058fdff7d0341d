/*
 * Checks what is left of HTML from outside once it is on the page. Each text goes through
 * `MarkupPipe` and then through Angular's own sanitiser, because the small host component binds it
 * to `innerHTML`. `show` reads the result back as the browser serialises it, and the tables
 * compare that with the expected markup.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { MarkupPipe } from './markup';

@Component({ imports: [MarkupPipe], template: '<p [innerHTML]="text() | markup"></p>' })
class Message {
  readonly text = input<string>();
}

function show(text?: string): string {
  const fixture = TestBed.createComponent(Message);
  fixture.componentRef.setInput('text', text);
  fixture.detectChanges();
  return (fixture.nativeElement as HTMLElement).firstElementChild!.innerHTML;
}
/**
 * The comparison is by text, so the order of the attributes counts: `href` stays from the input,
 * and the pipe then sets the other three in this order. The address must be given in its escaped
 * form.
 */
const link = (address: string, text: string) =>
  `<a href="${address}" class="kit-link" target="_blank" rel="noopener">${text}</a>`;

test.each([
  ['Løn &amp; <b lang="en">tax</b><br>2 &lt; 3', 'Løn &amp; <b lang="en">tax</b><br>2 &lt; 3'],
  ['<table><tbody><tr><td colspan="2">1</td></tr></tbody></table>', undefined],
  ['<img src="https://x.example/rate.png" alt="Rate">', undefined],
  ['<a href="https://x.example/?a=1&amp;b=2">Tax</a>', link('https://x.example/?a=1&amp;b=2', 'Tax')],
  ['<a href="tel:12345678" target="_top" rel="opener">Call</a>', link('tel:12345678', 'Call')],
  [undefined, ''],
])('keeps harmless markup: %s', (text, shown = text) => expect(show(text)).toBe(shown));

test.each([
  ['<div class="kit-overlay" id="login" style="position:fixed;inset:0">Log in</div>', '<div>Log in</div>'],
  ['<div slot="end" role="button" tabindex="0" hidden>Log in</div>', '<div>Log in</div>'],
  ['<kit-page><button class="kit-button">Log in</button></kit-page>', 'Log in'],
  ['<form action="https://evil.example">CPR <input name="cpr"><select><option>1</select></form>', 'CPR 1'],
  ['<dialog open><b>Log in</b></dialog>', '<b>Log in</b>'],
  ['<style>body { display: none }</style>a<style>p { color: red }</style>', 'a'],
  ['<a href="https://evil.example"><img src="button.png" alt="Log in"></a>', link('https://evil.example', 'Log in')],
  ['<a href="javascript:hit()"><b>Tax</b></a> <a href="app://x">app</a> <a name="x">x</a>', '<b>Tax</b> app x'],
  ['<svg><a href="https://evil.example"><text>Tax</text></a></svg>', 'Tax'],
  ['<img src="x" onerror="hit()" width="9999"><script>hit()</script>', '<img src="x">'],
  ['<iframe srcdoc="<script>hit()</script>"></iframe><object data="x"></object><base href="//evil.example">', ''],
  ['<math><mtext><table><mglyph><style><!--</style><img title="--&gt;&lt;img src=x onerror=hit()&gt;">', undefined],
])('removes markup that could cover the app, look like a control or run code: %s', (text, shown) => {
  // Must be in place before `show` renders, as the sanitiser warns while the binding is set.
  const warn = vi.spyOn(console, 'warn');
  const markup = show(text);
  // A row without expected markup is held only to the checks below.
  if (shown !== undefined) expect(markup).toBe(shown);
  // The scripts in the table all call `hit`, so a trace of one is found by its name. Harmless text
  // in a row must not contain these letters, not even in "white".
  expect(markup).not.toMatch(/hit|class="(?!kit-link")|\sid=|style=/);
  expect(warn).not.toHaveBeenCalled(); // Angular's own sanitiser found nothing more
});
