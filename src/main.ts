import { ZelvoApp } from '#app/ZelvoApp';
import { host } from '#settings/host';
import { setDay } from '#util/clock';

setDay(document.documentElement.dataset.day);
// The host page says which edition it is for. Nobody fetches more than his own.
if (host.appDir === 'brisko') {
  import('#brisko/BriskoApp').then(
    ({ BriskoApp }) => new BriskoApp().start(),
    () => host._explainFailure?.('Nie udało się wczytać aplikacji. Sprawdź połączenie z internetem i spróbuj ponownie.'),
  );
} else {
  new ZelvoApp().start();
}
