export { NewUserOnboardingTourGuideComponent } from './tour-guide/new-user-onboarding-tour-guide.component';
export { OnboardingTourGuideComponent } from './tour-guide/onboarding-tour-guide.component';
