(function () {
  var agent = navigator.userAgent;
  var name = navigator.appName;
  var version = '' + parseFloat(navigator.appVersion);

  function after(word) {
    return agent.substring(agent.indexOf(word) + word.length + 1);
  }

  if (agent.indexOf('Chrome') !== -1) {
    name = 'Chrome';
    version = after('Chrome');
  } else if (agent.indexOf('MSIE') !== -1) {
    name = 'Microsoft Internet Explorer';
    version = after('MSIE');
  } else if (agent.indexOf('Firefox') !== -1) {
    name = 'Firefox';
  } else if (agent.indexOf('Safari') !== -1) {
    name = 'Safari';
    version = after(agent.indexOf('Version') === -1 ? 'Safari' : 'Version');
  } else {
    var start = agent.lastIndexOf(' ') + 1;
    var slash = agent.lastIndexOf('/');
    if (start < slash) {
      name = agent.substring(start, slash);
      version = agent.substring(slash + 1);
      if (name.toLowerCase() === name.toUpperCase()) name = navigator.appName;
    }
  }
  version = version.split(';')[0].split(' ')[0];

  window.onload = function () {
    var major = parseInt(version, 10);
    if (isNaN(major)) major = parseInt(navigator.appVersion, 10);
    document.getElementById('version').textContent = '(' + name + ' v.:' + major + ')';
  };
})();
