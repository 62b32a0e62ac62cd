#include "game/data/save/user_data.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/clock.h"
#include "base/json.h"
#include "tests/game/data/save_fixture.h"

namespace QX {
namespace {

class UserDataTest : public SaveFixture {};

TEST_F(UserDataTest, ASavedStateReadsBackAsItWas) {
    const auto data = Read("{}");
    const std::string text = base::ToJson(*data);
    const auto again = Read(text);
    base::Clock::Set(data->DateTimeSave);
    EXPECT_EQ(base::ToJson(*again), text);
}

}  // namespace
}  // namespace QX
