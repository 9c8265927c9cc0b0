import type { ContentContext } from '#kreator/content/ContentContext';
import { ContentRows } from '#kreator/content/ContentRows';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { FormBox } from './FormBox';
import {
  advance,
  benefits,
  health,
  healthPaidBack,
  isPit11A,
  isPit40A,
  numberOf,
  type PensionField,
  paidBack,
  pension,
  row,
  settledAdvance,
} from './pensionFields';

type Page = ContentContext<DanePrzychody>;

const paired = [{ title: 'Emerytury i renty', fields: [pension, advance] }, ...benefits.slice(0, -1)];
const exempt = benefits.at(-1)!;
const single = [...exempt.fields, paidBack, health, healthPaidBack, settledAdvance];

/** Inputs whose names are told by their places and numbers. */
const inputs = new Map(
  [...paired.flatMap(({ fields }) => fields), ...single].map((field) => [field, [row(field, { displayLabel: false })]]),
);

/** What only one of the two forms tells stays empty on the other. */
function isEmptyBox(field: PensionField, page: Page): boolean {
  if (field === settledAdvance) return isPit11A(page);
  return isPit40A(page) && ![pension, paidBack, health, healthPaidBack].includes(field);
}

function Box({ field, page }: { field: PensionField; page: Page }) {
  return (
    <FormBox number={numberOf(field, page)}>
      {isEmptyBox(field, page) ? (
        <div className="disabledInputInfo">Tego pola nie należy wypełniać</div>
      ) : (
        <ContentRows page={page} rows={inputs.get(field)!} />
      )}
    </FormBox>
  );
}

/** A PIT-40A or PIT-11A laid out like its paper: each amount goes into the box of the same number. */
export function PensionForm({ page }: { page: Page }) {
  const isPrinted = (field: PensionField) => numberOf(field, page);
  return (
    <table className="DPit11R2022Formularz__container">
      <thead>
        <tr>
          <th scope="col">Źródła przychodów</th>
          <th scope="col">Przychód</th>
          <th scope="col">Zaliczka</th>
        </tr>
      </thead>
      <tbody>
        {paired
          .filter(({ fields }) => fields.every(isPrinted))
          .map(({ fields, title }) => (
            <tr key={title}>
              <th scope="row">{title}</th>
              {fields.map((field) => (
                <td key={field.name}>
                  <Box field={field} page={page} />
                </td>
              ))}
            </tr>
          ))}
      </tbody>
      <tbody>
        {single.filter(isPrinted).map((field) => (
          <tr key={numberOf(field, page)}>
            <th scope="row" colSpan={2}>
              {exempt.fields.includes(field) && `${exempt.title}: `}
              {field.label}
            </th>
            <td>
              <Box field={field} page={page} />
            </td>
          </tr>
        ))}
      </tbody>
    </table>
  );
}
