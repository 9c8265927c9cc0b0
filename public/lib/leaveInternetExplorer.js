// Written for a browser that knows no modules: the page sends it to its successor and explains itself there.
function explain() {
  location.href = 'https://go.microsoft.com/fwlink/?linkid=2135547';
}

if (/MSIE \d|Trident.*rv:/.test(navigator.userAgent)) {
  location.href = 'microsoft-edge:'.concat(location.href, '?redirected');
  setTimeout(explain, 1);
}
