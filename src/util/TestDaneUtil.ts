const WEIGHTS = [1, 3, 7, 9, 1, 3, 7, 9, 1, 3];
/** What the month of a PESEL is raised by, for each century. */
const MONTH_OFFSETS: Record<number, number> = { 18: 80, 19: 0, 20: 20, 21: 40, 22: 60 };

/** Makes up data of persons who do not exist. */
export class TestDaneUtil {
  /** A valid PESEL of somebody born from 1901 to 2020. */
  static debugGeneratePesel(): string {
    const year = 1901 + draw(120);
    const month = 1 + draw(12) + TestDaneUtil.getMonthOffsetForPesel(Math.floor(year / 100));
    const digits = [year, month, 1 + draw(23)].map(TestDaneUtil.last2Digits).join('') + String(draw(1000)).padStart(4, '0');
    return digits + TestDaneUtil.computePeselControlDigit(digits);
  }

  static computePeselControlDigit(digits: string): number {
    const sum = WEIGHTS.reduce((total, weight, index) => total + weight * Number(digits[index]), 0);
    return (10 - (sum % 10)) % 10;
  }

  static getMonthOffsetForPesel(century: number): number {
    return MONTH_OFFSETS[century] ?? 0;
  }

  static last2Digits(number: number): string {
    return String(number % 100).padStart(2, '0');
  }
}

function draw(choices: number): number {
  return Math.floor(choices * Math.random());
}
