/*
 * Adds a countdown named "quest" when it starts, and offers two callbacks that write a number of
 * seconds into texts, one formatted by TimeManager and the other as a bare number.
 */
#include "game/legacy/screens/time_test.h"

#include "engine/ui/members.h"
#include "game/legacy/framework/time_manager.h"

namespace Legacy {

void TimeTest::OnStart() {
    TimeManager::Add("quest", 100, 1);
}
void TimeTest::timeCallBack1(int seconds) {
    timeStringBuilder_.clear();
    text1_->SetText(TimeManager::parseHourMinSec(seconds, timeStringBuilder_));
}
void TimeTest::timeCallBack2(int seconds) {
    text2_->SetText(std::to_string(seconds));
}

void TimeTest::Members(base::MembersOf<TimeTest>& list) {
    list.Add("Text1", &TimeTest::text1_).Add("Text2", &TimeTest::text2_);
}
ENGINE_COMPONENT(TimeTest)

}  // namespace Legacy
