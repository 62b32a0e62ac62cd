#pragma once

#include <cstdint>
#include <string>

#include "base/date_time.h"
#include "engine/draw/math.h"

namespace QX {

// The names that tie an episode to its codes, its bundle, its pictures and its texts, and a few small
// helpers. Episodes above number 2000 are special ones, with codes and bundles of their own.
class GlobalFunctions {
  public:
    static int GetEpisodeCode(int episodeNo, int episodeSubNo);
    static int GetEpisodeCodeFromSlotID(int slotID) { return slotID / 100; }
    static int GetSlotItemCode(int episodeNo, int episodeSubNo, int slotNo, int imageIndex);

    static std::string GetEpisodeAssetFileName(int episodeNo, int episodeSubNo);
    static std::string GetSpecialEpisodeAssetFileName(int episodeNo, int episodeSubNo);
    static std::string GetAssetBundleManifestName() { return "Android"; }
    static std::string GetSlotTypeImageName(int slotType) { return "SlotIcon_" + std::to_string(slotType); }
    static std::string GetSlotImageIconName(int itemID) { return std::to_string(itemID) + "_icon"; }
    static std::string GetSlotImageName(int itemID) { return std::to_string(itemID) + "_img"; }
    static std::string GetEpisodeImageURI(int episodeCode);
    static std::string GetEpisodeTextURI(int episodeCode);

    static bool IsOffline();

    static int AssetBundleVersion() { return assetBundleVersion_; }
    static int AssetBundleVersionIntergrated() { return 0; }
    static void SetAssetBundleVersion(int version);  // and remembers it on the device

    // The middle of a rectangle, moved until it lies wholly on the screen. One that is off it stays there.
    static engine::Vec2 CheckObjectOutOScreen(engine::Vec2 position, engine::Vec2 size, engine::Vec2 screen);

    static std::string GetTimeString(std::int64_t seconds);  // "01:01:01", below an hour "59:59"
    static std::string GetAmountWithComma(double amount);
    static std::int64_t ToUnixTime(base::DateTime date);
    static base::DateTime FromUnixTimeInSeconds(std::int64_t seconds);  // now, when there is no such time
    template <class T>
    static std::string GetSceneName(const T&) {
        return {};
    }

  private:
    static inline int assetBundleVersion_ = 1;
};

}  // namespace QX
