// The end of a hidden refresh: hands the issuer's answer to the app, which checks it.
parent.postMessage(location.hash, location.origin);
