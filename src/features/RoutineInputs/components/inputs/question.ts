import { createContext, use } from 'react';

type TQuestion = {
  /** Keeps what is typed for this question apart from the others; none in a past routine. */
  key?: string;
  name?: string;
  /** Its last answer hasn't been saved. */
  isUnsaved?: boolean;
};

/** The question that the inputs below answer. */
export const QuestionContext = createContext<TQuestion>({});

/** Gives a control's name together with its question's: many rows have an "N/A". */
export function useNameOf() {
  const { name } = use(QuestionContext);
  return (control: string) => (name ? `${control}: ${name}` : control);
}

export type TAnswerValue = string | number | null;

export type TAnswerInputProps = {
  value?: TAnswerValue;
  notAvailable?: boolean;
  /** `isMFT` for what a thermometer has measured. */
  onSubmit?: (value: TAnswerValue, marks: { notAvailable: boolean; isMFT?: boolean }) => void;
  /** For a past routine. */
  readOnly?: boolean;
  isSupportNAValue?: boolean;
};
