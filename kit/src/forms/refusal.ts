import { wording } from '../page/wording';

/** Event by which a field is asked to show why it has not taken what was typed; a field that does so cancels it. */
const REFUSED_EVENT = 'kitRefused';

/** Says in the field's place why it has not taken what was typed or pasted, until the customer goes on. */
export function refuse(field: HTMLElement, text: string): void {
  const event = new CustomEvent(REFUSED_EVENT, { bubbles: true, cancelable: true, detail: text });
  if (field.dispatchEvent(event)) markPlace(field.parentElement ?? field, field, text, ['input', 'focusout']);
}

/** Shows a text beside a control that has no `kit-form-field`, to be heard with the focus, until one of the events comes. */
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

/** Why a field doesn't take what is typed or pasted; asked for where Angular can inject. */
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
