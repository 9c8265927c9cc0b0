import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';

interface Question {
  header?: string;
  yes?: string;
  no?: string;
  style?: string;
  /** What it means to close the question without an answer. */
  closed?: boolean;
}

/** Asks a question. */
export function ask(message: string, question: Question = {}): Promise<boolean> {
  const { closed = false, header = T.question, yes = T.yes, no = T.no, style = MessageStyle.STYLE_INFO } = question;
  return new Promise((resolve) => {
    const answer = (value: boolean) => () => resolve(value);
    Dialogs.confirm(message, answer(true), answer(false), header, yes, no, true, style, true, answer(closed));
  });
}
