import { ZelvoActions } from '#actions/ZelvoActions';
import type { KreatorController } from '#kreator/KreatorController';
import { genitiveOf, type Osoba } from '#pit/OsobaRozliczenia';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { Icon } from '#ui/Icon';
import { InfoMessageDRA } from './InfoMessageDRA';

const PERSONS: { person: Osoba; label: string }[] = [
  { person: 'podatnik', label: 'ZUS DRA - podatnik' },
  { person: 'malzonek', label: 'ZUS DRA - małżonek' },
];

/** Offers whoever runs a business the declaration for the social insurance, filled in from the return. */
export function ZusDraButtons({ kreator }: { kreator: KreatorController }) {
  const { dane } = kreator;
  const persons = PERSONS.filter(({ person }) => dane.zusDraAvailable(person));
  if (!persons.length) return null;
  const wygenerujDra = (person: Osoba) => {
    kreator.saveAndCloseWizard(() => ZelvoActions.generateAndOpenZusDraForm(dane, person));
  };
  const showRenderedPopupInfo = async (person: Osoba) => {
    const message = <InfoMessageDRA daneKreatora={dane} type={person} />;
    if (await Dialogs.confirm(message, { title: T.information, ok: 'Generuj ZUS DRA', no: T.cancel })) wygenerujDra(person);
  };
  return (
    <div className="zusDraButtons">
      <div className="buttonsHGroup__title">Wypełnij ZUS DRA</div>
      <small className="buttonsHGroup__info">
        Kliknij, aby wypełnić, a następnie wysłać deklarację ZUS DRA dla{' '}
        {persons.map(({ person }) => genitiveOf(person)).join(' i ')}
      </small>
      <div className="buttonsHGroup">
        {persons.map(({ label, person }) => (
          <Button key={person} modifier="quiet" onClick={() => showRenderedPopupInfo(person)}>
            <Icon icon={Icons.FORM} size={18} />
            {label}
          </Button>
        ))}
      </div>
    </div>
  );
}
