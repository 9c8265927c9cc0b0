const script = document.createElement('script');
script.type = 'module';
script.src = './zelvo.js';
document.head.append(script);
