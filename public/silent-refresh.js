// The last page of a token refresh in a hidden frame. Sends the issuer's answer to the app, which checks it.
parent.postMessage(location.hash, location.origin);
