let isWatching = false;

/**
 * Stores the height of the on-screen keyboard in `--kit-keyboard-height`, for elements at the bottom of the window. It
 * is 0 if the browser makes the window smaller instead.
 */
export function watchKeyboard(): void {
  const viewport = window.visualViewport;
  if (isWatching || !viewport) return;
  isWatching = true;
  const update = () => {
    // If the customer has zoomed in, the visible part is smaller without a keyboard.
    const covered = viewport.scale > 1 ? 0 : window.innerHeight - viewport.offsetTop - viewport.height;
    document.documentElement.style.setProperty('--kit-keyboard-height', `${Math.max(0, Math.round(covered))}px`);
  };
  viewport.addEventListener('resize', update);
  viewport.addEventListener('scroll', update);
}
