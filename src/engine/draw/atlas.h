#pragma once

#include <chrono>
#include <cstddef>
#include <filesystem>
#include <future>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/draw/alpha_map.h"
#include "engine/draw/decoded_atlas.h"
#include "engine/draw/sprite.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

struct RecordedFrame;

// The atlases of a folder on their way from the disk, on threads of their own. It can begin before there is a
// window. Some are wanted at once; the rest begins when those are on the screen, or when it is asked for.
class AtlasLoading {
  public:
    explicit AtlasLoading(bool withPages);
    AtlasLoading(AtlasLoading&&) noexcept;
    ~AtlasLoading();

    void AddFolder(const std::filesystem::path& folder, const std::vector<std::string>& first);
    void BeginRest();

    bool IsEmpty() const { return waiting_.empty() && decoding_.empty(); }
    std::optional<std::string> FindReady() const;
    std::optional<DecodedAtlas> Take(std::string_view name);  // waits for it; throws when it is broken
    void Forget(std::string_view name);
    // Where it was read from; empty when it came from elsewhere.
    std::filesystem::path DescriptionOf(std::string_view name) const;

  private:
    void Begin(const std::string& name, const std::filesystem::path& description);

    bool withPages_;
    std::map<std::string, std::filesystem::path, std::less<>> waiting_;
    std::map<std::string, std::future<DecodedAtlas>, std::less<>> decoding_;
    std::map<std::string, std::filesystem::path, std::less<>> descriptions_;
};

// All sprites of the process: atlases by name, and whole pictures handed over as bytes. Pages are decoded on
// threads of their own; textures are made on the calling thread, when an atlas is first asked for or, better,
// before that in a quiet frame. A missing sprite is a normal result.
// Pages take most of the game's memory: those of a folder's atlas rest while it is not drawn for a while.
class SpriteLibrary {
  public:
    // Without a renderer sprites have all their measures but no page: enough for logic, and quick to load.
    explicit SpriteLibrary(SDL_Renderer* renderer);
    SpriteLibrary(SDL_Renderer* renderer, AtlasLoading loading);
    ~SpriteLibrary();
    SpriteLibrary(const SpriteLibrary&) = delete;
    SpriteLibrary& operator=(const SpriteLibrary&) = delete;

    // Starts to load every "<Atlas>.json" of the folder. A broken atlas is logged and left out.
    void LoadFolder(const std::filesystem::path& folder);
    // Takes over one atlas that is decoded already, in place of one of the same name.
    void Adopt(DecodedAtlas decoded);
    bool NeedsPages() const { return renderer_ != nullptr; }
    // Makes the textures of one atlas that is decoded by now. Called once a frame, it spares the next scene
    // the wait. False when nothing is left to do.
    bool ContinueLoading();
    // Tells what is about to be drawn. True when resting pages came back for it: then it must be collected
    // anew.
    bool BringBack(const RecordedFrame& frame);
    // It will be drawn in a moment: pages that rest come back meanwhile, on other threads.
    void Expect(std::string_view atlas);
    void RestUnseen(std::chrono::seconds unseen);
    // The textures go, the sprites stay valid and draw nothing.
    void ReleaseAtlas(std::string_view atlas);

    // Upper and lower case count. Null when missing; each missing name is logged once.
    const Sprite* Find(std::string_view atlas, std::string_view name);
    bool HasAtlas(std::string_view atlas);
    // In alphabetical order.
    std::vector<std::string_view> NamesOf(std::string_view atlas);

    // A sprite of one whole picture (PNG or JPEG). Null when the bytes are no picture or when it is
    // larger than `largestSide` either way: such pictures come from outside.
    const Sprite* FromPicture(std::span<const std::byte> bytes, int largestSide = 4096);
    void Release(const Sprite* picture);
    // For touches that go through where a picture is transparent.
    AlphaMap ReadAlpha(const Sprite& sprite);

  private:
    using TextureOwner = std::unique_ptr<SDL_Texture, void (*)(SDL_Texture*)>;
    using Clock = std::chrono::steady_clock;
    struct Atlas {
        std::vector<TextureOwner> pages;  // while it rests, empty textures that stand for them
        std::map<std::string, Sprite*, std::less<>> sprites;
        std::filesystem::path description;
        Clock::time_point lastDrawn = Clock::now();
        bool isResting = false;
        std::future<DecodedAtlas> expected;  // on its way back
    };
    struct Picture {
        Sprite* sprite;
        TextureOwner page;
    };

    // Waits for the atlas if it is still being decoded. Null when there is none.
    Atlas* FindAtlas(std::string_view name);
    Sprite* NewSprite();
    void SetPage(Atlas& atlas, size_t page, SDL_Texture* texture);
    void Wake(const std::vector<Atlas*>& atlases);

    SDL_Renderer* renderer_;
    std::map<std::string, Atlas, std::less<>> atlases_;
    std::unordered_map<const SDL_Texture*, Atlas*> owners_;  // of pages
    AtlasLoading loading_;
    std::map<const Sprite*, Picture> pictures_;
    // Never shrinks, so that a stale pointer to a sprite reads as "no page" instead of freed memory.
    std::vector<std::unique_ptr<Sprite>> sprites_;
    std::set<std::string> reportedMissing_;
};

}  // namespace engine
