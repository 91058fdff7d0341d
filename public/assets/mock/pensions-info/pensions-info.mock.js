for (const button of document.querySelectorAll('button')) {
  button.addEventListener('click', () => {
    // From now on, the mock answers say that the pension report was updated today.
    if (button.value === 'updated') opener.sessionStorage['mock.pensions-info.updated'] = new Date().toISOString();
    opener.postMessage({ result: button.value }, location.origin);
  });
}
