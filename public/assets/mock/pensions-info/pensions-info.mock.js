for (const button of document.querySelectorAll('button')) {
  button.addEventListener('click', () => {
    // From now on mock answers tell that the customer's report is of today.
    if (button.value === 'updated') opener.sessionStorage['mock.pensions-info.updated'] = new Date().toISOString();
    opener.postMessage({ result: button.value }, location.origin);
  });
}
