#include <gtest/gtest.h>

#include <atomic>
#include <filesystem>
#include <fstream>

#include "base/read_file.h"
#include "engine/audio/audio.h"
#include "engine/core/app.h"
#include "game/assets/archive.h"
#include "game/assets/asset_bundle_manager.h"
#include "game/assets/atlas_setting.h"
#include "game/data/economy/balances.h"
#include "game/data/economy/reward.h"
#include "game/data/enums/item_names.h"
#include "game/sound/sound_ids.h"
#include "platform/content_hash.h"
#include "platform/settings.h"
#include "tests/server/http_server.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

// A tar archive with these files.
std::string Archive(const std::map<std::string, std::string>& files) {
    std::string archive;
    for (const auto& [name, text] : files) {
        std::string header(512, '\0');
        header.replace(0, name.size(), name);
        char size[12];
        std::snprintf(size, sizeof size, "%011o", static_cast<unsigned>(text.size()));
        header.replace(124, 11, size);
        header[156] = '0';
        archive += header + text + std::string((512 - text.size() % 512) % 512, '\0');
    }
    return archive + std::string(1024, '\0');
}

// A content server with one bundle that is what it says, and one that is damaged.
class BundleTest : public testing::Test {
  protected:
    BundleTest() {
        files["good"] =
            Archive({{"good.json", R"({"pages": [], "sprites": {}})"}, {"notes", std::string(600, 'n')}});
        files["damaged"] = Archive({{"damaged.json", R"({"pages": [], "sprites": {}})"}});
        files["pageless"] = Archive({{"pageless.json", R"({"pages": ["p.png"], "sprites": {}})"}});
        files["Android"] = Archive(
            {{"assetbundlemanifest", R"({"good": ")" + platform::ContentHash(files["good"]) +
                                         R"(", "pageless": ")" + platform::ContentHash(files["pageless"]) +
                                         R"(", "damaged": "00", "../../escape": "00"})"}});
        game.Set("ContentServer", server.Address());
        game.Frames(2);
        game.WaitFor("the manifest", [] { return AssetBundleManager::Instance().IsReady(); });
    }

    // The bundle's folder, or nothing.
    std::optional<AssetBundle> Get(const std::string& name) {
        std::optional<std::optional<AssetBundle>> answer;
        AssetBundleManager::Instance().GetAssetBundle(name, [&](const AssetBundle* bundle) {
            answer = bundle ? std::optional(*bundle) : std::nullopt;
        });
        game.WaitFor("the bundle", [&] { return answer.has_value(); });
        return *answer;
    }

    std::map<std::string, std::string> files;
    std::atomic<int> downloads = 0;
    HttpServer server{[this](const HttpServer::Request& request) {
        ++downloads;
        const auto found = files.find(request.Path.substr(request.Path.rfind('/') + 1));
        return found == files.end() ? HttpServer::Response{.Status = 404}
                                    : HttpServer::Response{.Body = found->second};
    }};
    GameDriver game;
};

TEST_F(BundleTest, ABundleIsFetchedOnceAndKept) {
    int told = 0;
    AssetBundleManager::Instance().GetAssetBundle("good", [&](const AssetBundle*) { ++told; });
    const auto bundle = Get("good");  // who asks meanwhile is told as well
    ASSERT_TRUE(bundle);
    EXPECT_EQ(told, 1);
    EXPECT_EQ(base::ReadFile(*bundle / "notes"), std::string(600, 'n'));
    const int before = downloads;
    EXPECT_EQ(Get("good"), bundle);
    game.Restart();
    game.WaitFor("the manifest", [] { return AssetBundleManager::Instance().IsReady(); });
    EXPECT_EQ(Get("good"), bundle);
    EXPECT_EQ(downloads, before + 1);  // the manifest
}

// The list that came with the game knows nothing of it.
TEST_F(BundleTest, WhatWasFetchedIsThereWithoutTheServer) {
    const auto bundle = Get("good");
    files.clear();
    game.Restart();
    game.WaitFor("the manifest", [] { return AssetBundleManager::Instance().IsReady(); });
    EXPECT_EQ(Get("good"), bundle);
}

// A player who is told to go online when the device is full would wait in vain.
TEST_F(BundleTest, ADeviceThatCannotTakeABundleIsToBlameUntilItCan) {
    const std::filesystem::path place = std::filesystem::path(game.DataFolder()) / "bundles" / "good";
    std::ofstream(place) << "in the way";
    EXPECT_EQ(Get("good"), std::nullopt);
    EXPECT_TRUE(AssetBundleManager::Instance().LacksRoom());
    EXPECT_EQ(Get("damaged"), std::nullopt);
    EXPECT_FALSE(AssetBundleManager::Instance().LacksRoom());
    std::filesystem::remove(place);
    EXPECT_TRUE(Get("good"));
}

TEST_F(BundleTest, WhatIsNotWhatTheManifestSaysIsRefused) {
    EXPECT_EQ(Get("damaged"), std::nullopt);
    EXPECT_EQ(Get("pageless"), std::nullopt);
    EXPECT_EQ(Get("../../escape"), std::nullopt);
    EXPECT_EQ(Get("unknown"), std::nullopt);
}

TEST(Archives, LeadNowhereElseAndAreWhole) {
    const auto folder = std::filesystem::path(testing::TempDir()) / "thatchwood-archive";
    const std::string cutOff = Archive({{"file", std::string(600, 'n')}}).substr(0, 700);
    const std::string noEnd = Archive({{"file", "x"}}).substr(0, 1024);
    for (const std::string& archive : {Archive({{"../outside", "x"}}), Archive({{"/tmp/outside", "x"}}),
                                       cutOff, noEnd, std::string(), Archive({})}) {
        EXPECT_THROW(Unpack(archive, folder), std::runtime_error);
        EXPECT_FALSE(std::filesystem::exists(folder));
    }
}

// Small pictures keep their size and stand on their pivot; large ones are fitted in.
TEST(Icons, FitIntoTheirPlace) {
    GameDriver game;
    game.Frames(30);  // the tables are loaded
    engine::Object& place = game.App().PersistentScene().Root().AddChild("Place");
    auto& image = place.AddChild("Icon").Add<engine::Image>();
    const engine::Vec2 native = AtlasSetting::GetItemIcon(ItemType::Gold_06)->NativeSize();
    for (const float share : {0.5f, 2.0f}) {
        place.GetTransform().SetSizeDelta(native * share);
        AtlasSetting::SetItemIcon(ItemType::Gold_06, &image);
        game.Frames(2);
        EXPECT_FLOAT_EQ(image.GetTransform().Size().y, native.y * std::min(share, 1.0f));
    }
}

TEST(Icons, OfABalanceStandForTheAmount) {
    GameDriver game;
    game.Frames(30);
    const auto& icon = AtlasSetting::GetCurrencyIcon;
    EXPECT_EQ(icon(Currencies::Energy, 2), AtlasSetting::GetItemIcon(ItemType::Energy_02));
    EXPECT_EQ(icon(Currencies::XP, 100), AtlasSetting::GetItemIcon(ItemType::XP_05));
    EXPECT_EQ(icon(Currencies::None, 1), nullptr);
    for (const Currencies currency : base::AllValues<Currencies>()) {
        if (currency == Currencies::None) continue;
        const Balance* const balance = Balance::Find(currency);
        ASSERT_NE(balance, nullptr) << base::NameOf(currency);
        EXPECT_EQ(Reward::Of(balance->Name, 1).Currency, currency);
        for (const int count : {1, 1000000}) EXPECT_NE(icon(currency, count), nullptr) << balance->Name;
    }
}

TEST(Sounds, EveryIdHasARecording) {
    GameDriver game;
    const auto expectKnown = [&](auto ids) {
        for (const auto id : ids)
            if (base::NameOf(id) != "None")
                EXPECT_TRUE(game.App().GetAudio().Knows(base::NameOf(id))) << base::NameOf(id);
    };
    expectKnown(base::AllValues<SFX>());
    expectKnown(base::AllValues<LobbySFX>());
    expectKnown(base::AllValues<BGM>());
}

}  // namespace
}  // namespace QX
