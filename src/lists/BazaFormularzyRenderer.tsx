import type { CSSProperties, ReactNode } from 'react';
import type { DBFormDef } from '#model/DBFormDef';
import { DBHelpers } from '#model/DBHelpers';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { ListItem } from '#ui/ListItem';
import { Markup } from '#ui/Markup';
import { isPartOfReturn } from './isPartOfReturn';
import { showFormInfo } from './showFormInfo';

interface BazaFormularzyRendererProps {
  data: DBFormDef;
  style: CSSProperties;
  onClick: (formDef: DBFormDef) => void;
}

/** A form of the catalogue: what it looks like, what it is for, what can be done with it. */
export function BazaFormularzyRenderer({ data, onClick, style }: BazaFormularzyRendererProps) {
  const isWide = Config.isTablet();
  const { clearTitle, symbol } = data;
  const title = (
    <>
      <b>{symbol}</b> {clearTitle}
    </>
  );
  const begin = isPartOfReturn(data) ? null : () => onClick(data);
  return (
    <ListItem className="BazaFormularzyRenderer" modifier="longdivider" style={style}>
      <div className="left">
        <img src={data.getThumb() ?? ''} alt="" width={60} height={85} loading="lazy" />
      </div>
      <div className="center">
        {isWide || !begin ? (
          <div className="form-title">{title}</div>
        ) : (
          <button type="button" className="form-title wholeRow" onClick={begin}>
            {title}
          </button>
        )}
        <div className="kavelui-flex-icons info">
          {!Config.isLotwen() && price(data)}
          {DBHelpers.getFormDefSendIcon(data)}
          {(data.hasWizard() || data.isWizardZelvo) && (
            <Icon icon={Icons.WIZARD} size={18} title="Formularz z dostępnym kreatorem" />
          )}
          {data.getIsNewForm() && (
            <b className="newForm" title="Formularz obowiązuje od mniej niż 14 dni lub dopiero wkrótce zacznie obowiązywać">
              nowy
            </b>
          )}
          {Config.isLotwen() && data.isLotwenCategory() && (
            <Icon icon={Icons.LOTWEN_FORMS} size={18} title="Formularz płatny dostępny w lotwen" />
          )}
          {begin ? validity(data, isWide) : 'Tylko w kreatorze PIT'}
        </div>
      </div>
      {isWide && (
        <div className="right">
          {begin && (
            <Button modifier="outline" customClass="wholeRow" aria-label={`Wypełnij ${symbol}`} onClick={begin}>
              Wypełnij <Icon className="rightIcon" icon={Icons.ARROW_RIGHT} size={18} />
            </Button>
          )}
          <Button
            modifier="quiet"
            aria-label={`Informacje o ${symbol}`}
            tooltip="Dowiedz się więcej o tym formularzu"
            onClick={() => void showFormInfo(data)}
          >
            <Icon icon={Icons.INFORMATION} size={18} />
            Informacje
          </Button>
        </div>
      )}
    </ListItem>
  );
}

/** Some forms belong to modules that are paid for. */
function price({ pay_form_mod }: DBFormDef): ReactNode {
  if (Number(pay_form_mod)) {
    return <Icon icon={Icons.PAYABLE} size={18} title="Formularz płatny - dostępny po wykupieniu modułu, do którego należy" />;
  }
  const free = 'Formularz bezpłatny dla wszystkich - użytek prywatny i komercyjny';
  return <Icon icon={Icons.NONPAYABLE} size={18} title={free} />;
}

/** Since when the form holds, or that it does no more. */
function validity(formDef: DBFormDef, isWide: boolean): ReactNode {
  if (formDef.getIsArchived()) {
    const dates = isWide ? `&nbsp;${formDef.temp_dateObInfo()}` : '';
    return (
      <span className="info-archived kavelui-flex">
        <Icon icon={Icons.ARCHIVE} size={18} />
        <Markup html={`<b class="dark-orange-text">Formularz archiwalny</b>${dates}`} />
      </span>
    );
  }
  const { date_from, inProduction } = formDef;
  if (!isWide || !date_from) return null;
  return (
    <span className={inProduction ? 'info-in-production' : 'info-date-from kavelui-flex'}>
      Formularz obowiązuje od <b>{date_from.slice(0, 10)}</b>
    </span>
  );
}
