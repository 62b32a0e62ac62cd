/*
 * Composes episode codes, item codes, file names and addresses from plain numbers, and holds small
 * helpers for the screen, texts and time. The codes are decimal digits put side by side, so their
 * parts can be divided out again. Apart from the bundle version, which is kept in memory and on
 * the device, nothing is remembered between calls.
 */
#include "game/data/episode/global_functions.h"

#include <algorithm>
#include <cstdio>

#include "base/format.h"
#include "game/util/debug.h"
#include "game/util/time_util.h"
#include "platform/key_value_store.h"
#include "platform/network.h"
#include "platform/settings.h"

namespace QX {

static constexpr int LastRegularEpisode = 2000;

// Episode 1 with sub-number 2 gives 10012, episode 2001 with sub-number 1 gives 20011.
int GlobalFunctions::GetEpisodeCode(int episodeNo, int episodeSubNo) {
    return episodeNo * 10 + episodeSubNo + (episodeNo <= LastRegularEpisode ? 10000 : 0);
}

// Equals the episode's code times 1000, plus the slot and the image. Both count from 0: episode
// 1-2, slot 3, image 2 gives 10012043. An image index above 8 would run into the slot's digits.
int GlobalFunctions::GetSlotItemCode(int episodeNo, int episodeSubNo, int slotNo, int imageIndex) {
    const int code = imageIndex + 1000 * episodeSubNo + 10000 * episodeNo + 10 * slotNo + 11;
    return code + (episodeNo <= LastRegularEpisode ? 10'000'000 : 0);
}

std::string GlobalFunctions::GetEpisodeAssetFileName(int episodeNo, int episodeSubNo) {
    return base::Format("episodeatlas_1{0:D3}{1}", {episodeNo, episodeSubNo});
}
std::string GlobalFunctions::GetSpecialEpisodeAssetFileName(int episodeNo, int episodeSubNo) {
    return base::Format("episodedata{0}-{1}", {episodeNo, episodeSubNo});
}

// Nothing is put between the setting and the path, so the setting has to end with its own slash.
std::string GlobalFunctions::GetEpisodeImageURI(int episodeCode) {
    return base::Format("{0}episode_data/EpisodeSelectImages/{1}/{2}/Img_episode_{3}.jpg",
                        {platform::Settings::Get("ContentServer"), "Real", 1, episodeCode});
}
std::string GlobalFunctions::GetEpisodeTextURI(int episodeCode) {
    return base::Format("{0}episode_data/Language/Real/{1}/{2}.csv",
                        {platform::Settings::Get("ContentServer"), 1, episodeCode});
}

bool GlobalFunctions::IsOffline() {
    return !platform::HasNetwork();
}

void GlobalFunctions::SetAssetBundleVersion(int version) {
    assetBundleVersion_ = version;
    // Without a store the new version holds for this run only.
    if (auto* store = platform::KeyValueStore::Device())
        store->Set("AssetBundleVersion", std::int64_t{version});
}

engine::Vec2 GlobalFunctions::CheckObjectOutOScreen(engine::Vec2 position, engine::Vec2 size,
                                                    engine::Vec2 screen) {
    const engine::Vec2 half = size / 2;
    // Strict comparisons: a rectangle that merely touches an edge counts as off the screen. On a
    // screen 100 wide, one 20 wide at x = -5 is moved to 10, but at x = -10 it stays.
    const bool isSeen = position.x + half.x > 0 && position.x - half.x < screen.x &&
                        position.y + half.y > 0 && position.y - half.y < screen.y;
    if (!isSeen) return position;
    // One that is larger than the screen keeps its left and lower edges on it.
    return {std::max(half.x, std::min(position.x, screen.x - half.x)),
            std::max(half.y, std::min(position.y, screen.y - half.y))};
}

// Hours aren't folded into days: 90000 seconds give "25:00:00".
std::string GlobalFunctions::GetTimeString(std::int64_t seconds) {
    const std::int64_t minutes = seconds / 60;
    if (seconds < 3600) return base::Format("{0:00}:{1:00}", {minutes, seconds % 60});
    return base::Format("{0:00}:{1:00}:{2:00}", {minutes / 60, minutes % 60, seconds % 60});
}

std::string GlobalFunctions::GetAmountWithComma(double amount) {
    return base::Format("{0:n0}", {amount});
}

static const base::DateTime Epoch(1970, 1, 1, 0, 0, 0, base::DateTimeKind::Utc);

std::int64_t GlobalFunctions::ToUnixTime(base::DateTime date) {
    const std::int64_t ticks = (date - Epoch).Ticks();
    const std::int64_t half = base::TimeSpan::TicksPerSecond / 2;
    // Division cuts towards zero, so half a second is added away from zero first. This rounds to
    // the nearest second: 1.5 becomes 2, -1.5 becomes -2.
    return (ticks + (ticks < 0 ? -half : half)) / base::TimeSpan::TicksPerSecond;
}

base::DateTime GlobalFunctions::FromUnixTimeInSeconds(std::int64_t seconds) {
    const std::int64_t least = ToUnixTime(base::DateTime::MinValue());
    // ToUnixTime may round the last moment up to a second that no longer exists, hence one less.
    // The bounds are checked before seconds are multiplied into ticks, so a huge number can't
    // overflow there.
    const std::int64_t most = ToUnixTime(base::DateTime::MaxValue()) - 1;
    if (seconds >= least && seconds <= most)
        return Epoch + base::TimeSpan(seconds * base::TimeSpan::TicksPerSecond);
    Debug::LogError("No calendar has a time " + std::to_string(seconds) + " seconds after 1970");
    return TimeUtil::Now().ToUniversalTime();
}

}  // namespace QX
