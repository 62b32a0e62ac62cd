#pragma once

#include "platform/help_desk.h"

// How this game and the earlier one use the help desk. Writing to people is offered only where the answers
// did not help.
namespace QX::HelpDeskSettings {

inline const platform::HelpDesk::Texts Install{{"enableInAppNotification", "yes"},
                                               {"enableDefaultFallbackLanguage", "yes"},
                                               {"disableEntryExitAnimations", "no"},
                                               {"enableInboxPolling", "no"},
                                               {"enableLogging", "yes"},
                                               {"enableAutomaticThemeSwitching", "yes"},
                                               {"disableErrorReporting", "no"},
                                               {"screenOrientation", "-1"}};
inline const platform::HelpDesk::Texts Faq{{"enableContactUs", "after_marking_answer_unhelpful"}};

}  // namespace QX::HelpDeskSettings
