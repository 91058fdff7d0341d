/*
 * Plays presses on real elements and collects in `clicked` the names of the buttons that received
 * them. A second `show` replaces the first button with a new element, as a new screen would. The
 * guard remembers the last press outside the tests, so they depend on the cleanup after each one.
 */
import { afterEach, expect, it } from 'vitest';
import { guardDoublePresses, holdSecondPress } from './double-press';

const clicked: string[] = [];

function show(...names: string[]): void {
  document.body.replaceChildren(
    ...names.map((name) => {
      const button = document.createElement('button');
      button.append(name);
      button.addEventListener('click', () => clicked.push(name));
      return button;
    }),
  );
}

/**
 * Presses the first button on the page. The guard learns the kind of pointer from `pointerdown`,
 * so that event has to come before the click. `count` becomes `detail`, where 0 would pass for a
 * key.
 */
function press({ count = 1, pointer = 'mouse', x = 0 } = {}): void {
  const button = document.querySelector('button')!;
  button.dispatchEvent(Object.assign(new Event('pointerdown', { bubbles: true }), { pointerType: pointer }));
  button.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: count, clientX: x }));
}

// The guard listens in the capture phase, so it hears this click although it doesn't bubble.
// `detail` must not be 0, or the guard would return before remembering it.
afterEach(() => {
  clicked.length = 0;
  document.body.replaceChildren();
  // so that the first press of the next test doesn't count as a second one
  document.body.dispatchEvent(new MouseEvent('click', { detail: 1, clientX: 999 }));
});

// The taps follow each other well within 500 ms, so distance decides: 0 px is a second press, 90
// px is past the limit of 30. For the mouse only the count matters, 2 against 1.
it.each([
  { by: 'the second press of a mouse', second: { count: 2 }, clicks: ['Køb'] },
  { by: 'a second press with a finger', second: { pointer: 'touch' }, clicks: ['Køb'] },
  { by: 'a finger elsewhere', second: { pointer: 'touch', x: 90 }, clicks: ['Køb', 'Godkend'] },
  { by: 'a new press of a mouse', second: {}, clicks: ['Køb', 'Godkend'] },
])('$by on a control that has just appeared clicks: $clicks', ({ second, clicks }) => {
  guardDoublePresses(document);
  show('Køb');
  // Rows without a pointer pass undefined, which selects the default 'mouse'.
  press({ pointer: second.pointer });
  show('Godkend');
  press(second);
  expect(clicked).toEqual(clicks);
});

it('passes every press to a control that stays, except after `holdSecondPress`', () => {
  guardDoublePresses(document);
  show('Næste');
  press();
  press({ count: 2 });
  holdSecondPress();
  // The hold has put the root element in place of the remembered button, so the same button now
  // counts as another control and this press is dropped.
  press({ count: 3 });
  expect(clicked).toEqual(['Næste', 'Næste']);
});
