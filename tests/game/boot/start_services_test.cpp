/*
 * Checks three things that happen around the start of the game: fetching a cross promotion with
 * its pictures, counting visits for a social service, and the passage through GameSceneManager. An
 * HttpServer on this machine and a small SocialEvents class take the place of the outside services
 * and record what the game sends them. Each has to be set up before the game first calls it, and
 * the tests then move frames or seconds on and look at what was recorded.
 */
#include <SDL_image.h>
#include <gmock/gmock.h>

#include "engine/core/app.h"
#include "game/boot/runtime_init.h"
#include "game/boot/title/game_scene_manager.h"
#include "game/map/out_game.h"
#include "game/services/promotion/cross_promotion_manager.h"
#include "platform/marketing.h"
#include "platform/settings.h"
#include "tests/server/http_server.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

// A valid 3 x 2 PNG made in memory, so no picture has to lie on disk. The stream can't enlarge its
// buffer, hence 4096 bytes in advance. The final stream position gives the real length, and the
// rest is cut off.
const std::string Picture = [] {
    SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormat(0, 3, 2, 32, SDL_PIXELFORMAT_RGBA32);
    std::string bytes(4096, '\0');
    SDL_RWops* const stream = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
    // The 0 leaves the stream open, because its position is read on the next line.
    IMG_SavePNG_RW(surface, stream, 0);
    bytes.resize(static_cast<std::size_t>(SDL_RWtell(stream)));
    SDL_RWclose(stream);
    SDL_FreeSurface(surface);
    return bytes;
}();

// Without both pictures there is no promotion.
TEST(CrossPromotion, IsThereWithItsPictures) {
    for (const bool hasBanner : {true, false}) {
        GameDriver game;
        game.Frames(1);
        // The handler refers to both strings. The address is known only once the server exists, so
        // it is filled in after the constructor and before Init sends the request.
        std::string address, form;
        HttpServer server([&](const HttpServer::Request& request) -> HttpServer::Response {
            // Without the banner its path falls through to the 404 below, while the icon is still
            // served.
            if (request.Path == "icon" || (request.Path == "banner" && hasBanner)) return {.Body = Picture};
            if (request.Path != "common/api.php") return {.Status = 404};
            form = request.Body;
            return {
                .Body =
                    R"({"success": true, "data": {"app_id": 7, "show_lobby_icon_on": 1, "url": "store?x=1",
                "icon_image": ")" +
                    address + R"(icon", "banner_image": ")" + address + R"(banner"}})"};
        });
        address = server.Address();
        platform::Settings::Change({{"CrossPromotionServer", address}});
        auto& manager = CrossPromotionManager::Instance();
        // The blank in the key shows both treatments: it is sent as %20 in the form, but stands as
        // a plain blank in the finished Url.
        manager.Init("a b", "get", "android", CROSS_PROMOTION_DISPLAY_PLACE::lobby_icon);
        game.Frames(30);
        EXPECT_EQ(form, "device=android&app_key=a%20b&cmd=get");
        // Stops the test on a mismatch, since the value is dereferenced below.
        ASSERT_EQ(manager.Data().Value().has_value(), hasBanner);
        if (hasBanner) {
            EXPECT_THAT(manager.Data().Value()->Url,
                        testing::StartsWith("store?x=1&adgroup=A B&creative=lobby_icon&c=A B"));
        }
    }
}

// Puts itself in place as the service while it lives. It is declared before the game in the test,
// so it is there at the start and is destroyed after the game.
struct CountedVisits final : platform::SocialEvents {
    CountedVisits() { Instance = this; }
    ~CountedVisits() override { Instance = nullptr; }
    bool IsInitialized() const override { return isInitialized; }
    void Init(std::function<void()> done) override {
        isInitialized = true;
        done();
    }
    void SetAdvertiserTracking(bool allowed) override { mayTrack = allowed; }
    void ActivateApp() override { ++visits; }

    // mayTrack begins as true, so finding it false proves that the game really called
    // SetAdvertiserTracking.
    bool isInitialized = false, mayTrack = true;
    int visits = 0;
};

TEST(SocialEvents, CountTheStartAndEachReturn) {
    CountedVisits service;
    GameDriver game;
    game.Frames(1);
    EXPECT_EQ(service.visits, 1);
    EXPECT_FALSE(service.mayTrack);
    game.SetPaused(true);
    game.SetPaused(false);
    EXPECT_EQ(service.visits, 2);
}

TEST(GameSceneManager, LeadsIntoTheGameAndGoes) {
    using OutGameCore::Title::GameSceneManager;
    GameDriver game;
    game.Frames(1);
    game.WaitFor("the game", [&] { return OutGame::Exist(); });
    // Only compared later and never followed, as the scene it points to may be gone by then.
    const auto* const before = game.App().CurrentScene();
    game.App().CurrentScene()->Root().AddChild("Loader").Add<GameSceneManager>();
    // The two checks enclose the handover: after 3.5 seconds the new scene is there but Loader
    // still lives and Init is false, and one second later Init is true and Loader is gone. Loader
    // therefore has to outlast the change of scene.
    game.Advance(3.5);
    EXPECT_NE(game.App().CurrentScene(), before);
    EXPECT_TRUE(OutGame::Exist());
    EXPECT_FALSE(GameSceneManager::Init);
    EXPECT_TRUE(game.Find("Loader"));
    game.Advance(1);
    EXPECT_TRUE(GameSceneManager::Init);
    EXPECT_FALSE(game.Find("Loader"));
}

}  // namespace
}  // namespace QX
