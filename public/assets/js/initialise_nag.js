// The end of a login at another bank: hands its one-time code to the app that opened this window.
opener?.postMessage({ code: new URLSearchParams(location.search).get('code') }, location.origin);
