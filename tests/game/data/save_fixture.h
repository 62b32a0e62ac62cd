#pragma once

#include <gtest/gtest.h>

#include <memory>
#include <string>

#include "base/clock.h"
#include "base/json.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/save/save_tables.h"
#include "game/data/save/user_data.h"
#include "game/util/static_set.h"

namespace QX {

// A small main board, a few table rows and a clock that stands still.
class SaveFixture : public testing::Test {
  protected:
    SaveFixture() {
        base::Clock::Set(Now);
        BoardTemplates::Load = [](const std::string&) {
            return R"([[{"ItemType":391,"CreateTime":"2024-01-01T08:00:00"},null],[{"ItemType":331,"Visibility":1},null]])";
        };
        SaveTables::TabOfOffer = [](const std::string&) { return "BoardExpand"; };
        SaveTables::NameKeyOfCategory = [](ItemCategory) { return "Category"; };
    }
    ~SaveFixture() override {
        base::Clock::UseDevice();
        BoardTemplates::Load = {};
        SaveTables::TabOfOffer = {};
        SaveTables::NameKeyOfCategory = {};
        StaticSet::Version = version_;
    }

    static std::unique_ptr<UserData> Read(std::string_view text) { return base::NewFromJson<UserData>(text); }
    // As it is written at noon, so that two states can be compared.
    static std::string Written(const UserData& data) {
        base::Clock::Set(Now.AddHours(2.5));
        return base::ToJson(data);
    }

    static inline const base::DateTime Now{2026, 3, 1, 9, 30, 0, base::DateTimeKind::Local};

  private:
    const std::string version_ = StaticSet::Version;
};

}  // namespace QX
