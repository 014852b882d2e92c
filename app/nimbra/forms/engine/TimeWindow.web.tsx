import type { TimePickerProps } from '@/treviaform';
import { TypedMoment } from '@/ui/dates/TypedMoment';
import { ModalComponent } from '@/ui/overlays/ModalComponent';

const PROMPT = 'Heure (HH:MM)';

export function TimeWindow({ label, value, onPick, onClose }: TimePickerProps) {
  return (
    <ModalComponent title={label} showModal closeModal={onClose}>
      <TypedMoment mode="time" title={PROMPT} label={PROMPT} value={undefined} openedOn={value} onChange={onPick} />
    </ModalComponent>
  );
}
