import { MaterialGlyph } from '@/ui/icons/MaterialGlyph';

export function SelectionMark({ isSelected }: { isSelected: boolean }) {
  return (
    <MaterialGlyph
      name={isSelected ? 'check-circle' : 'add-circle'}
      size={25}
      color={isSelected ? '#85be55' : '#ababab'}
    />
  );
}
