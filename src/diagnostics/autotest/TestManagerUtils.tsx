import { PopupManager } from '#ui/PopupManager';
import { StringUtil } from '#util/StringUtil';
import { TestResultPage } from './TestResultPage';

export interface TestResult {
  type: 'error' | 'warning' | 'log';
  label: string;
}

const LONGEST = 500;

/** What the present automatic test has found. */
export class TestManagerUtils {
  static results: TestResult[] = [];

  static addError(text: string): void {
    add('error', text);
  }

  static addWarning(text: string): void {
    add('warning', text);
  }

  static addLog(text: string): void {
    add('log', text);
  }

  /** Shows the results, to people and to whoever drives the tests. */
  static complete(): void {
    PopupManager.instance?.addPopup(<TestResultPage results={TestManagerUtils.results} title="Wyniki testu" />, 'test');
  }
}

function add(type: TestResult['type'], text: string): void {
  const { results } = TestManagerUtils;
  const label = StringUtil.cutChars(text, LONGEST);
  // What goes wrong at every drawing is one fault.
  if (!results.some((known) => known.type === type && known.label === label)) results.push({ type, label });
}
