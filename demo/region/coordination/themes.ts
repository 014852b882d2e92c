/*
 * Holds the tree of medical themes with the kinds of form in each, and flattens it on request.
 * stepTypesOf walks depth first, a theme's own forms before those of its sub-themes, which gives
 * the Ids 1 to 10 in order for THEMES. Themes without forms, such as 5, add nothing. The empty
 * list passed for missing ChildThemes matters: undefined would bring back the default THEMES, and
 * the recursion would never end.
 */
import type { MedicalTheme } from '@/nimbra/services/MedicalThemesService.types';
import type { StepType } from '@/nimbra/services/StepTypeService.types';

/**
 * Makes only the four fields that all themes share. Entries with forms or sub-themes spread the
 * result and add StepTypes or ChildThemes beside it; a bare call is a complete theme without
 * forms.
 */
const theme = (Id: number, Label: string, Icon: string, Color: string): MedicalTheme => ({ Id, Label, Icon, Color });

/** The main themes of the platform. The last one has an icon that phones don't have. */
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
  {
    ...theme(2, 'Cardiologie', 'fa-heart-o', '#C0392B'),
    StepTypes: [{ Id: 5, Label: 'Antécédents cardiaques', Mode: 'Dossier', IsMobile: true, IsUnique: true }],
  },
  {
    ...theme(3, 'Diabète', 'fa-tint', '#8E44AD'),
    StepTypes: [],
    ChildThemes: [
      {
        ...theme(31, 'Dépistage', 'fa-search', '#8E44AD'),
        StepTypes: [
          { Id: 6, Label: 'Bilan de risque', Mode: 'Continue', IsMobile: true, HasUniqueWorkflowInstance: true },
        ],
      },
      {
        ...theme(32, 'Éducation', 'fa-book', '#8E44AD'),
        StepTypes: [{ Id: 7, Label: 'Séance d’éducation', Mode: 'Continue', IsMobile: true }],
      },
    ],
  },
  {
    ...theme(4, 'Plaies', 'fa-medkit', '#B9570B'),
    StepTypes: [
      { Id: 8, Label: 'Orientation', Mode: 'Continue', IsMobile: true, IsStructureMandatory: true },
      { Id: 9, Label: 'Avis confidentiel', Mode: 'Continue', IsMobile: true },
    ],
  },
  theme(5, 'Autonomie', 'fa-wheelchair', '#1E8449'),
  {
    ...theme(6, 'Nutrition', 'fa-cutlery', '#566573'),
    StepTypes: [{ Id: 10, Label: 'Pesée', Mode: 'GridView', IsMobile: true }],
  },
];

/** The kinds of form that only their author sees at first, until he shares them. */
export const CREATED_AS_SHARED = [9];

/** The kinds of form in these themes and their sub-themes. */
export const stepTypesOf = (themes: readonly MedicalTheme[] = THEMES): StepType[] =>
  themes.flatMap(({ StepTypes, ChildThemes }) => [...(StepTypes ?? []), ...stepTypesOf(ChildThemes ?? [])]);
