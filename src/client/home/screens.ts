import { SetupNewsCardView } from './SetupNewsCardView';
import { SetupNewsDetailView } from './SetupNewsDetailView';
import { SetupPreLoginView } from './SetupPreLoginView';

export const screens = { SetupNewsCardView, SetupNewsDetailView, SetupPreLoginView };
