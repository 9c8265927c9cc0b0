import { expect, test, vi } from 'vitest';
import { Dialogs } from '#ui/Dialogs';
import { StepNotice } from './StepNotice';

test('only a step that lasts is named, and none once all is done', () => {
  vi.useFakeTimers();
  const told: string[] = [];
  const note = ({ message }: { message: string }) => void told.push(message);
  vi.spyOn(Dialogs, 'showNotify2').mockImplementation(note);
  vi.spyOn(Dialogs, 'updateNotify').mockImplementation(note);
  vi.spyOn(Dialogs, 'closeNotify').mockImplementation(() => void told.push('closed'));
  const notice = new StepNotice(false);
  const steps: [step: string, time: number][] = [
    ['list', 50],
    ['fetch', 3000],
    ['open', 50],
    ['send', 3000],
    ['list', 50],
  ];
  for (const [step, time] of steps) {
    notice.announce(step);
    vi.advanceTimersByTime(time);
  }
  notice.close();
  vi.advanceTimersByTime(3000);
  vi.useRealTimers();
  expect(told).toEqual(['fetch', 'send', 'closed']);
});
