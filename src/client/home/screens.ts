import { SetupPreLoginView } from './SetupPreLoginView';

export const screens = { SetupPreLoginView };
