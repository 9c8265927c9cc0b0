import { setDay } from '#util/clock';
import { ZelvoApp } from './ZelvoApp';

setDay(document.documentElement.dataset.day);
new ZelvoApp().start();
