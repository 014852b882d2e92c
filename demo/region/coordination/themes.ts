import type { MedicalTheme } from '@/nimbra/services/MedicalThemesService.types';
import type { StepType } from '@/nimbra/services/StepTypeService.types';

const theme = (Id: number, Label: string, Icon: string, Color: string): MedicalTheme => ({ Id, Label, Icon, Color });

/** The platform's main themes. The last one has an icon that phones don't know. */
export const THEMES: MedicalTheme[] = [
  {
    ...theme(1, 'Suivi général', 'fa-stethoscope', '#2B7BB9'),
    StepTypes: [
      { Id: 1, Label: 'Demande d’appui', Mode: 'Continue', IsMobile: true },
      { Id: 2, Label: 'Plan d’aide', Mode: 'Workflow', IsMobile: true },
      { Id: 3, Label: 'Inventaire du matériel', Mode: 'Dossier', IsMobile: true },
      { Id: 4, Label: 'Ancienne grille', Mode: 'Dossier', IsMobile: false },
    ],
  },
  theme(2, 'Cardiologie', 'fa-heart-o', '#C0392B'),
  theme(3, 'Diabète', 'fa-tint', '#8E44AD'),
  theme(4, 'Plaies', 'fa-medkit', '#B9570B'),
  theme(5, 'Autonomie', 'fa-wheelchair', '#1E8449'),
  theme(6, 'Nutrition', 'fa-cutlery', '#566573'),
];

/** The kinds of forms of these themes and of their sub-themes. */
export const stepTypesOf = (themes: readonly MedicalTheme[] = THEMES): StepType[] =>
  themes.flatMap(({ StepTypes, ChildThemes }) => [...(StepTypes ?? []), ...stepTypesOf(ChildThemes ?? [])]);
