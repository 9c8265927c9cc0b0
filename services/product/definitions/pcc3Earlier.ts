import type { FieldDefinition } from './Definition';

/**
 * Documents of earlier versions have other meanings in some positions: a second exchange in 31 to 33, loans in 34 to 39, and
 * other codes in 7 and 48. They lack this mark.
 */
export const LAYOUT: FieldDefinition = { id: 'uklad', label: '', type: 't', value: '2' };

/** Has a row take over what stands in another one, as long as both have one rate. */
const join = (from: string, rateFrom: string, to: string, rateTo: string, name: string) => `
if (n(${from}) > 0) {
  if (n(${to}) > 0 && n(${rateTo}) != n(${rateFrom})) left.push("${name} na " + ${from} + " zł wpisz w osobnej deklaracji");
  else {
    setValue("${rateTo}", ${rateFrom});
    setValue("${to}", n(${to}) + n(${from}));
  }
}`;

/** Brings an earlier document into the present positions when it is opened, and tells what only its owner knows. */
export const TAKE_OVER: FieldDefinition = {
  id: 'refreshForm',
  label: '',
  type: 'but',
  format: 'button_js',
  value: `
if (uklad != "${LAYOUT.value}") {
  var left = [];
  ${join('p31', 'p32', 'p28', 'p29', 'drugą umowę zamiany')}
  if (n(p34) + n(p37) > 0 && n(p35) + n(p38) > 1) left.push("sprawdź stawkę pożyczki: wynosi 0,5% albo 20%");
  setValue("p31", n(p34) + n(p37));
  setValue("p34", 0);
  setValue("p35", "");
  setValue("p37", 0);
  setValue("p38", "");
  setValue("p7", jezeli(p7 == "2", "1", jezeli(p7 == "3", "4", jezeli(p7 == "5", "5", ""))));
  if (!p7) left.push("wybierz w poz. 7, kto składa deklarację");
  if (p48 == "6") left.push("wybierz w poz. 48 przekształcenie albo łączenie");
  setValue("p48", jezeli(p48 == "6", "", jezeli(p48 == "7", "8", p48)));
  setValue("uklad", "${LAYOUT.value}");
  showAlert("Ten formularz pochodzi z wcześniejszej wersji. Jego kwoty stoją teraz w obecnych pozycjach. " + jezeli(left.length, "Zostało do zrobienia: " + left.join("; ") + ".", ""));
}`,
};
