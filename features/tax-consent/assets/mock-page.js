// Tells the app what the customer has answered on the page that stands in for the tax authority's.
for (const button of document.querySelectorAll('button')) {
  button.addEventListener('click', () =>
    parent.postMessage({ type: 'tax-consent', isGiven: button.value === 'yes' }, '*'),
  );
}
