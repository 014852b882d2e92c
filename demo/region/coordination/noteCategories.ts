import type { PatientNewsCategory } from '@/nimbra/services/NewsService.types';

/** The categories of the liaison notebook. Only social workers may write in the last one. */
export const NOTE_CATEGORIES: PatientNewsCategory[] = [
  { Id: 1, Label: 'Transmission', Icone: 'fa-comment-o', BackgroundColor: '#2B7BB9' },
  { Id: 2, Label: 'Alerte', Icone: 'fa-bell', BackgroundColor: '#C0392B', DefaultAlertLevel: 2 },
  {
    Id: 3,
    Label: 'Aide-mémoire',
    Icone: 'fa-bookmark',
    BackgroundColor: '#8E44AD',
    DefaultShareStatus: 'Privé' as const,
  },
  { Id: 4, Label: 'Social', Icone: 'fa-home', BackgroundColor: '#1E8449', CanWrite: false },
].map((category) => ({ CanWrite: true, DefaultAlertLevel: 0, DefaultShareStatus: 'Public', ...category }));
