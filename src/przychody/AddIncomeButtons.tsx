import type { ContentContext } from '#kreator/content/ContentContext';
import { DanePrzychody } from '#pit/DanePrzychody';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';

const { TYP_PIT_11, TYP_PIT_11A_40A, TYP_PIT_DPit8C } = DanePrzychody;

interface AddButtonProps {
  label: string;
  /** Who gets such a form. */
  hint?: string;
  modifier: string;
  onClick: () => void;
}

function AddButton({ hint, label, modifier, onClick }: AddButtonProps) {
  return (
    <div className="add-income">
      <Button modifier={modifier} onClick={onClick}>
        <Icon icon={Icons.ADD} size={18} />
        {label}
      </Button>
      {hint && <div className="hint">{hint}</div>}
    </div>
  );
}

/** The income forms that most people get, and the way to all other kinds of income. */
export function AddIncomeButtons({ page }: { page: ContentContext }) {
  const { dane, kreator, type } = page;
  const incomes = dane.przychodyOsoby(type).source;
  // With the first income the next step is another one.
  const modifier = incomes.length ? 'outline' : 'cta';
  const add = (kind: string) => () => kreator.przychodyAdd(type, kind);
  const others = <AddButton label="Pozostałe" modifier={modifier} onClick={() => kreator.przychodyAddOther(type)} />;
  // Who has imported his forms lacks at most the rarer ones.
  if (incomes.some(({ twojEpit }) => twojEpit)) {
    return (
      <div className="buttonsVGroup">
        {others}
        <div className="buttonsHGroup">
          <AddButton label="PIT-11" modifier="quiet" onClick={add(TYP_PIT_11)} />
          <AddButton label="PIT-8C" modifier="quiet" onClick={add(TYP_PIT_DPit8C)} />
          <AddButton label="PIT-40A/11A" modifier="quiet" onClick={add(TYP_PIT_11A_40A)} />
        </div>
      </div>
    );
  }
  return (
    <div className="add-incomes">
      <AddButton
        label="PIT-11"
        hint="PIT-11 (PIT-37) np. umowa o pracę, dzieło, zlecenie"
        modifier={modifier}
        onClick={add(TYP_PIT_11)}
      />
      <AddButton
        label="PIT-40A/11A"
        hint="PIT-40A/11A (PIT-37) np. emerytura, renta, zasiłek z ZUS"
        modifier={modifier}
        onClick={add(TYP_PIT_11A_40A)}
      />
      <AddButton label="PIT-8C" hint="PIT-8C (PIT-38)" modifier={modifier} onClick={add(TYP_PIT_DPit8C)} />
      {others}
    </div>
  );
}
