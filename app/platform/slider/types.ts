export interface SliderProps {
  label: string;
  value: number;
  min: number;
  max: number;
  /** 0 slides continuously. */
  step: number;
  color: string;
  isDisabled?: boolean;
  /** Told of each move, and when the finger lifts: the position that it starts on can be chosen too. */
  onChange: (value: number) => void;
}
