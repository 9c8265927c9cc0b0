// What makes a host page that of the forms edition: it stands before any other script.
Object.assign(window, { appDir: 'brisko', iconsDir: 'iconsbrisko' });
