const plan = async () => (await import('./plan/plan_detail')).ServicesPlanDetail

const publicPlan = async () => (await import('./public-plan/public_plan_detail')).ServicesPublicPlanDetail

/** By route name: the functions that load the screens. */
export const screens = {
  MyServices: async () => (await import('./my-services/my_services')).MyServices,
  ServicesPlanDetail: plan,
  ServicesTypePlanDetail: plan,
  ServicesSchedulingRequest: plan,
  ServicesBlockoutScreen: async () => (await import('./blockouts/blockout_screen')).ServicesBlockoutScreen,
  ServicesSignupSheets: async () => (await import('./signup-sheets/signup_sheets')).SignupSheets,
  ServicesEmailTeamLeaderScreen: async () =>
    (await import('./team-leader-mail/email_team_leader_screen')).ServicesEmailTeamLeaderScreen,
  ServicesMessage: async () => (await import('./message/message')).ServicesMessage,
  ServicesPublicPlanDetail: publicPlan,
  ServicesPublicPlanDetailBeforeAfter: publicPlan,
}
