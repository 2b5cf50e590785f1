import { SetupVersionView } from './SetupVersionView';

export const screens = { SetupVersionView };
