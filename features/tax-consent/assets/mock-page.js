// In mock mode, this page replaces the tax authority's. Sends the customer's answer to the app.
for (const button of document.querySelectorAll('button')) {
  button.addEventListener('click', () =>
    parent.postMessage({ type: 'tax-consent', isGiven: button.value === 'yes' }, '*'),
  );
}
