import { deviceStorage } from '@tx-q7700/corvelle-sdk';

/**
 * Replaces the app if files that it needs can't be loaded. Works without the framework and the translated texts,
 * because these may be missing.
 */
export function showReloadPage(): void {
  const isEnglish = deviceStorage.getItem('language') === 'en';
  const [title, advice, retry] = isEnglish
    ? ['We can’t open the bank', 'Check your connection and try again.', 'Try again']
    : ['Vi kan ikke åbne banken', 'Tjek din forbindelse, og prøv igen.', 'Prøv igen'];

  const add = (parent: Element, tag: string, className = '', textContent = '') =>
    parent.appendChild(Object.assign(document.createElement(tag), { className, textContent }));
  const page = add(document.body, 'main', 'kit-empty-state is-blocking');
  add(add(page, 'div', 'kit-state-bank'), 'span', 'kit-logo');
  add(page, 'h2', '', title);
  add(page, 'p', '', advice);
  add(page, 'button', 'kit-button level-3 md', retry).addEventListener('click', () => location.reload());
  add(page, 'div', 'kit-scene');
  document.querySelector('.start-up')?.remove();
}
