// The last page of a login at another bank. Sends the one-time code to the app, which opened this window.
opener?.postMessage({ code: new URLSearchParams(location.search).get('code') }, location.origin);
