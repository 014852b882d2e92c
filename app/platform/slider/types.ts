export interface SliderProps {
  label: string;
  value: number;
  min: number;
  max: number;
  /** The distance between two possible values; 0 for any value. */
  step: number;
  color: string;
  isDisabled?: boolean;
  /** Called at each move and when the finger lifts: a touch without a move also chooses a value. */
  onChange: (value: number) => void;
}
