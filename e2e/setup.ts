import { afterEach } from 'vitest';
import { Application } from './application';

afterEach(async ({ task }) => {
  for (const application of Application.running) {
    if (task.result?.state === 'fail') console.log('On the screen:', ...(await application.keepScreens(task.name)));
    await application.closePages();
  }
});
