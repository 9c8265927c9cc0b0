import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';

interface Question {
  header?: string;
  yes?: string;
  no?: string;
  style?: string;
}

/** Asks a question; whoever closes it without an answer has said no. */
export function ask(message: string, question: Question = {}): Promise<boolean> {
  const { header = T.question, yes = T.yes, no = T.no, style = MessageStyle.STYLE_INFO } = question;
  return new Promise((resolve) => {
    const answer = (value: boolean) => () => resolve(value);
    Dialogs.confirm(message, answer(true), answer(false), header, yes, no, true, style);
  });
}
