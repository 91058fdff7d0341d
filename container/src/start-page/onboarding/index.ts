export { NewUserOnboardingTourGuideComponent } from './tour-guide/new-user-onboarding-tour-guide.component';
