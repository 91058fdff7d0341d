import { wording } from '../page/wording';

/** Asks a field to show why it refused the last input. A `kit-form-field` shows the text and cancels the event. */
const REFUSED_EVENT = 'kitRefused';

/** Shows at the field why typed or pasted text was refused, until the customer types again or leaves the field. */
export function refuse(field: HTMLElement, text: string): void {
  const event = new CustomEvent(REFUSED_EVENT, { bubbles: true, cancelable: true, detail: text });
  if (field.dispatchEvent(event)) markPlace(field.parentElement ?? field, field, text, ['input', 'focusout']);
}

/**
 * Shows a text at a control without `kit-form-field`, also to screen readers, until one of the events in `until` fires.
 */
export function markPlace(place: HTMLElement, target: HTMLElement, text: string, until: readonly string[]): void {
  place.dataset['kitMissing'] = text;
  target.ariaDescription = text;
  const clear = () => {
    delete place.dataset['kitMissing'];
    target.ariaDescription = null;
    for (const type of until) place.removeEventListener(type, clear);
  };
  for (const type of until) place.addEventListener(type, clear);
}

/** The reasons for refused input. Call it in an injection context. */
export function refusalTexts() {
  const decimals = wording('Skriv højst {} decimaler.', 'Use at most {} decimals.');
  const whole = wording('Skriv et helt tal.', 'Use a whole number.');
  const most = wording('Skriv højst {}.', 'Use {} at most.');
  const room = wording('Der er plads til {} tegn.', 'There is room for {} characters.');
  return {
    digits: wording('Skriv kun tal.', 'Use digits only.'),
    sign: wording('Det tegn kan ikke bruges her.', 'This character can’t be used here.'),
    pasted: wording('Teksten har tegn, der ikke kan bruges her.', 'The text has characters that can’t be used here.'),
    noNumber: wording('Skriv kun cifre og højst ét komma.', 'Use digits and at most one decimal point.'),
    minus: wording('Skriv tallet uden minus.', 'Leave out the minus.'),
    long: wording('Det er for langt.', 'That is too long.'),
    decimals: (most: number) => (most ? decimals.replace('{}', `${most}`) : whole),
    most: (number: string) => most.replace('{}', number),
    room: (characters: number) => room.replace('{}', `${characters}`),
  };
}
