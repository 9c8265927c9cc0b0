import { looselyEqual } from '#util/looselyEqual';
import { BESIDE, type Beside, type Place } from './besideIncomes';
import { DaneKreatora } from './DaneKreatora';
import type { DanePrzychody } from './DanePrzychody';
import { DaneWierzycielDluznik } from './DaneWierzycielDluznik';
import { type Osoba, otherPerson, PERSONS } from './OsobaRozliczenia';

/** What a member said before an income went to the other person, and after. */
interface Change {
  place: Place;
  person: Osoba;
  before: unknown;
  after: unknown;
}

/** What went along with an income, and what it has met there. */
interface Given {
  row: Beside;
  changes: Change[];
  claims: DaneWierzycielDluznik[];
  /** All that people enter there, changed or not. */
  entered: Change[];
  /** The other person had an income of his own for it. */
  isShared: boolean;
}

/** What went along with each income, until it comes back or the application is closed. */
const GIVEN = new WeakMap<DanePrzychody, Given[]>();

/**
 * What was entered beside an income that is taken from a person. What belongs to none that he has left goes, too, and so does
 * what has come to him with this income.
 */
export class LeftBehind {
  private readonly others: readonly DanePrzychody[];
  private readonly fresh: DaneKreatora;
  private readonly rows: readonly Beside[];

  constructor(
    private readonly dane: DaneKreatora,
    private readonly person: Osoba,
    private readonly income: DanePrzychody,
    /** What it was before somebody has corrected it. */
    private readonly before = income,
  ) {
    const isCorrected = before !== income;
    this.others = dane.przychodyOsoby(person).source.filter((one) => isCorrected || one !== income);
    this.fresh = new DaneKreatora(dane.Rok, 1, true);
    this.rows = BESIDE.filter((row) => row.isFor(before) && (!row.when || row.when(dane, person)));
  }

  /** What a question calls all that somebody has typed or ticked there. */
  get names(): string[] {
    const given = this.given([this.person]);
    const came = given.filter((one) => one.changes.length || one.claims.length || this.isOrphan(one));
    const rows = [...came.map(({ row }) => row), ...this.going(given)];
    return namesOf(rows.filter((row) => this.isNamed(row)));
  }

  /** Makes it what it is in a new return; what a question names may have to stay. */
  clear(withNamed = true): void {
    const given = this.given([this.person]);
    const going = this.going(given);
    if (withNamed) this.takeBack(given, [this.person]);
    for (const row of going) if (withNamed || row.isPart?.(this.before)) this.clearRow(row);
  }

  /** What stays, as it belongs to others that are left, too. */
  staying(isMoved: boolean): string[] {
    const given = this.given(isMoved ? PERSONS : [this.person]);
    const going = this.going(given);
    return namesOf(this.rows.filter((row) => !isIn(given, row) && !going.includes(row) && this.isNamed(row)));
  }

  /** To what the other person has given an answer of his own, which will hold for this income, too. */
  get answered(): string[] {
    const { dane, person } = this;
    const isOther = (place: Place) => !isSame(read(place, dane, person), read(place, dane, otherPerson(person)));
    return namesOf(this.going(this.given(PERSONS)).filter((row) => this.isAnswered(row) && row.answers?.some(isOther)));
  }

  /** It follows the income to the other person. What has come from there goes back as it was. */
  move(): void {
    const given = this.given(PERSONS);
    const going = this.going(given);
    this.takeBack(given, PERSONS);
    for (const row of going) row.prepare?.(this.dane);
    // What goes may change what stays, too.
    const watched = this.rows.filter((row) => !isIn(given, row)).map((row) => this.watch(row));
    for (const row of going) this.give(row);
    const told = watched.map((tell) => tell());
    GIVEN.set(
      this.income,
      told.filter(({ changes, claims, entered }) => changes.length || claims.length || entered.length),
    );
  }

  /** What has come with the income and still stands as it came. */
  private given(persons: readonly Osoba[]): Given[] {
    const { before, dane, income } = this;
    const isLeft = (row: Beside) => before !== income && row.isFor(income);
    const isChanged = ({ after, person, place }: Change) => persons.includes(person) && !isSame(read(place, dane, person), after);
    return (GIVEN.get(income) ?? []).filter((one) => {
      const changed = one.entered.filter(isChange);
      const signs = changed.length && !this.isOrphan(one) ? changed : one.entered;
      return !isLeft(one.row) && !signs.some(isChanged);
    });
  }

  /** What belongs to no other income of the person, and to nothing else. */
  private going(given: readonly Given[]): Beside[] {
    return this.rows.filter((row) => !isIn(given, row) && this.isLast(row));
  }

  private isLast(row: Beside): boolean {
    const { before, dane, others, person } = this;
    return !row.isAsked?.(dane, person, before) && !others.some((income) => row.isFor(income));
  }

  /** What the person had there himself was for an income that is gone since. */
  private isOrphan({ isShared, row }: Given): boolean {
    return isShared && !row.sources && this.isLast(row);
  }

  /** Notes what both persons have there, and tells later what has become of it. */
  private watch(row: Beside): () => Given {
    const { dane } = this;
    const places = this.placesOf(row);
    const marks = PERSONS.flatMap((whose) => places.map((place) => ({ place, person: whose, before: read(place, dane, whose) })));
    const claims = this.claimsOf(row);
    // Where an income comes back, what has stayed may be for it, too.
    const isShared = !GIVEN.has(this.income) && this.isShared(row);
    return () => {
      const all = marks.map((mark) => ({ ...mark, after: read(mark.place, dane, mark.person) }));
      const left = this.claimsOf(row);
      return {
        row,
        changes: all.filter(isChange),
        claims: claims.filter((claim) => !left.includes(claim)),
        entered: all.filter((one) => !isNoted(row, one)),
        isShared,
      };
    };
  }

  private give(row: Beside): void {
    const { dane, person } = this;
    const other = otherPerson(person);
    const claims = this.claimsOf(row);
    if (!row.answers) this.add(row, other);
    if (row.answers && !this.isAnswered(row))
      for (const place of row.answers) this.write(place, other, read(place, dane, person));
    this.clearRow(row);
    for (const claim of claims) dane.sumyOsoby(other).dluznikWierzycielArr.addItem(claim);
    row.follow?.(dane, other);
  }

  /** Adds the amounts of the person to those of the other one. */
  private add(row: Beside, other: Osoba): void {
    const { dane, person } = this;
    const isAlone = !this.isEntered(row, other);
    const isGiven = this.isEntered(row, person);
    for (const place of (isGiven && row.computing) || []) {
      const computes = read(place, dane, person);
      this.write(place, other, isAlone ? computes : computes && read(place, dane, other));
    }
    if (isGiven) row.add?.(dane.sumyOsoby(person), dane.sumyOsoby(other), dane.Rok!);
    for (const place of row.add ? [] : (row.amounts ?? [])) {
      const [own, given] = [other, person].map((whose) => read(place, dane, whose));
      this.write(place, other, typeof given === 'number' ? (Number(own) || 0) + given : own || given);
    }
  }

  /** Gives those persons what they had before the income came. */
  private takeBack(given: readonly Given[], persons: readonly Osoba[]): void {
    const { dane, person } = this;
    const { dluznikWierzycielArr: held } = dane.sumyOsoby(person);
    for (const { changes, claims, row } of given) {
      for (const { before, person: whose, place } of changes) if (persons.includes(whose)) this.write(place, whose, before);
      for (const claim of claims.filter((one) => held.source.includes(one))) {
        held.removeItem(claim);
        if (persons.length > 1) dane.sumyOsoby(otherPerson(person)).dluznikWierzycielArr.addItem(claim);
      }
      for (const whose of persons) row.follow?.(dane, whose);
    }
    for (const one of given) if (this.isOrphan(one)) this.clearRow(one.row);
  }

  private clearRow(row: Beside): void {
    const { dane, fresh, person } = this;
    row.prepare?.(dane);
    for (const place of this.placesOf(row)) this.write(place, person, read(place, fresh, person));
    for (const claim of this.claimsOf(row)) dane.sumyOsoby(person).dluznikWierzycielArr.removeItem(claim);
    row.follow?.(dane, person);
  }

  private write(place: Place, person: Osoba, value: unknown): void {
    const [record, name] = place(this.dane, person);
    // Members that only pages add are not there without a value.
    if (value === undefined && !(name in place(this.fresh, person)[0])) delete record[name];
    else record[name] = value;
  }

  private isAnswered(row: Beside): unknown {
    return row.isAnswered ? row.isAnswered(this.dane, otherPerson(this.person)) : this.isShared(row);
  }

  /** The other person has an income of his own for it. */
  private isShared(row: Beside): boolean {
    const { dane, income, person } = this;
    return dane.przychodyOsoby(otherPerson(person)).source.some((one) => one !== income && row.isFor(one));
  }

  private isNamed(row: Beside): boolean {
    return !row.isPart?.(this.before) && this.isEntered(row, this.person);
  }

  /** Somebody has typed an amount there, or ticked what counts like one or has a page of its own. */
  private isEntered(row: Beside, person: Osoba): boolean {
    const { dane, fresh } = this;
    const isTyped = (place: Place) => {
      const value = read(place, dane, person);
      const isPage = row.answers && place(dane, person)[0] === dane;
      return Boolean(value) && (typeof value === 'number' || row.isCounted || isPage) && value !== read(place, fresh, person);
    };
    return this.placesOf(row).some(isTyped) || (person === this.person && this.claimsOf(row).length > 0);
  }

  private placesOf({ amounts = [], answers = [], computing = [], named, noted = [] }: Beside): Place[] {
    const sums = named ? this.dane.sumyOsoby(this.person) : {};
    const found = Object.keys(sums).filter((name) => named!.test(name));
    return [
      ...amounts,
      ...answers,
      ...computing,
      ...noted,
      ...found.map(
        (name): Place =>
          (dane, person) => [dane.sumyOsoby(person), name],
      ),
    ];
  }

  private claimsOf({ sources }: Beside): DaneWierzycielDluznik[] {
    const { source } = this.dane.sumyOsoby(this.person).dluznikWierzycielArr;
    return source.filter(({ typZrodla }) => sources?.includes(String(typZrodla || DaneWierzycielDluznik.GOSPODARCZA)));
  }
}

/** Of claims there may be others since. */
const isIn = (given: readonly Given[], row: Beside) => !row.sources && given.some((one) => one.row === row);
/** Pages write it by themselves. */
const isNoted = ({ computing, noted }: Beside, { place }: Change) => noted?.includes(place) || computing?.includes(place);
const namesOf = (rows: readonly Beside[]) => [...new Set(rows.map(({ called }) => called))];
const isChange = ({ after, before }: Change) => !isSame(before, after);
/** A computation writes nothing in different ways, and makes records anew. */
const isSame = (one: any, other: any) => looselyEqual(plain(one), plain(other));
const plain = (value: any) => (value?.serialize ? JSON.stringify(value.serialize()) : value || 0);

function read(place: Place, dane: DaneKreatora, person: Osoba): any {
  const [record, name] = place(dane, person);
  return record[name];
}
