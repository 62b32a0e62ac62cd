/*
 * Decodes atlases on other threads and keeps their pages as textures only while they are in use.
 * AtlasLoading moves a name from waiting to decoding, and Take hands over the result;
 * SpriteLibrary's FindAtlas adopts it, making textures and sprites. Sprites point at their page,
 * and owners_ leads from a texture back to its atlas, so SetPage has to keep both in step whenever
 * a texture is exchanged. RestUnseen swaps the pages of undrawn atlases for tiny textures;
 * BringBack notices these in a frame and has Wake decode the real ones again.
 */
#include "engine/draw/atlas.h"

#include <SDL_render.h>
#include <malloc.h>

#include <algorithm>
#include <future>
#include <stdexcept>
#include <utility>

#include "base/log.h"
#include "engine/draw/recorded_frame.h"

namespace engine {

// ---- AtlasLoading

// Once a few pages were freed, the C library would keep the memory of all later ones for itself.
static void GiveFreedPagesBack() {
    constexpr int smallestPage = 1 << 20;  // bytes
    // Setting the threshold also stops glibc from raising it by itself, so blocks of this size and
    // more stay separately mapped and go back to the system when freed.
    mallopt(M_MMAP_THRESHOLD, smallestPage);
}

AtlasLoading::AtlasLoading(bool withPages) : withPages_(withPages) {
    GiveFreedPagesBack();
}
AtlasLoading::AtlasLoading(AtlasLoading&&) noexcept = default;
// A future from std::async waits for its thread when destroyed, so this can block until decoding
// under way has ended.
AtlasLoading::~AtlasLoading() = default;

void AtlasLoading::AddFolder(const std::filesystem::path& folder, const std::vector<std::string>& first) {
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(folder, missing))
        if (entry.path().extension() == ".json") waiting_[entry.path().stem()] = entry.path();
    if (missing) base::LogError("no atlases in " + folder.string());
    // These leave the waiting list, so BeginRest does not start them a second time. Names without
    // a file are passed over.
    for (const std::string& name : first)
        if (const auto found = waiting_.extract(name)) Begin(found.key(), found.mapped());
}

void AtlasLoading::BeginRest() {
    // The list is emptied in the same step, so calling this every frame starts nothing twice.
    for (const auto& [name, description] : std::exchange(waiting_, {})) Begin(name, description);
}

void AtlasLoading::Begin(const std::string& name, const std::filesystem::path& description) {
    descriptions_[name] = description;
    decoding_[name] = std::async(std::launch::async, DecodeAtlas, description, withPages_);
}

std::optional<std::string> AtlasLoading::FindReady() const {
    for (const auto& [name, atlas] : decoding_)
        if (atlas.wait_for(std::chrono::seconds(0)) == std::future_status::ready) return name;
    return std::nullopt;
}

std::optional<DecodedAtlas> AtlasLoading::Take(std::string_view name) {
    // One that is wanted before its turn is started here, and the caller waits for it below.
    if (const auto waiting = waiting_.find(name); waiting != waiting_.end()) {
        const auto found = waiting_.extract(waiting);
        Begin(found.key(), found.mapped());
    }
    const auto decoding = decoding_.find(name);
    if (decoding == decoding_.end()) return std::nullopt;
    // The entry is taken out before get() can throw, so a broken atlas is reported once and does
    // not keep IsEmpty false.
    return decoding_.extract(decoding).mapped().get();
}

void AtlasLoading::Forget(std::string_view name) {
    if (const auto waiting = waiting_.find(name); waiting != waiting_.end()) waiting_.erase(waiting);
    if (const auto decoding = decoding_.find(name); decoding != decoding_.end()) decoding_.erase(decoding);
}

std::filesystem::path AtlasLoading::DescriptionOf(std::string_view name) const {
    const auto found = descriptions_.find(name);
    return found == descriptions_.end() ? std::filesystem::path() : found->second;
}

// ---- SpriteLibrary

SpriteLibrary::SpriteLibrary(SDL_Renderer* renderer)
    : SpriteLibrary(renderer, AtlasLoading(renderer != nullptr)) {}
SpriteLibrary::SpriteLibrary(SDL_Renderer* renderer, AtlasLoading loading)
    : renderer_(renderer), loading_(std::move(loading)) {}
SpriteLibrary::~SpriteLibrary() = default;

void SpriteLibrary::LoadFolder(const std::filesystem::path& folder) {
    loading_.AddFolder(folder, {});
    loading_.BeginRest();
}

bool SpriteLibrary::ContinueLoading() {
    loading_.BeginRest();
    // At most one atlas per call, so that making textures is spread over several frames.
    if (const auto ready = loading_.FindReady()) FindAtlas(*ready);
    RestUnseen(std::chrono::minutes(1));
    return !loading_.IsEmpty();
}

SpriteLibrary::Atlas* SpriteLibrary::FindAtlas(std::string_view name) {
    try {
        if (auto decoded = loading_.Take(name)) {
            Adopt(std::move(*decoded));
            // Relies on the decoded atlas bearing the name it was asked for. Atlases given
            // straight to Adopt have no description and therefore never rest.
            atlases_.find(name)->second.description = loading_.DescriptionOf(name);
        }
    } catch (const std::exception& error) {
        base::LogError(error.what());
    }
    const auto found = atlases_.find(name);
    return found == atlases_.end() ? nullptr : &found->second;
}

bool SpriteLibrary::HasAtlas(std::string_view atlas) {
    return FindAtlas(atlas) != nullptr;
}

void SpriteLibrary::Adopt(DecodedAtlas decoded) {
    // Also drops a load of the same name that is still under way, which would otherwise replace
    // this atlas later.
    ReleaseAtlas(decoded.name);
    Atlas& atlas = atlases_[decoded.name];
    for (const auto& page : decoded.pages) {
        // A page without pixels still takes its slot, because the sprites refer to pages by index.
        atlas.pages.emplace_back(nullptr, SDL_DestroyTexture);
        if (page.pixels)
            SetPage(atlas, atlas.pages.size() - 1,
                    SDL_CreateTextureFromSurface(renderer_, page.pixels.get()));
    }
    for (const auto& entry : decoded.sprites) {
        Sprite* sprite = NewSprite();
        *sprite = entry.sprite;
        sprite->page = atlas.pages[entry.page].get();
        atlas.sprites.emplace(entry.name, sprite);
    }
}

Sprite* SpriteLibrary::NewSprite() {
    // Each sprite is allocated on its own, so pointers to it hold when the vector grows.
    return sprites_.emplace_back(std::make_unique<Sprite>()).get();
}

void SpriteLibrary::ReleaseAtlas(std::string_view name) {
    loading_.Forget(name);
    const auto found = atlases_.find(name);
    if (found == atlases_.end()) return;
    for (const auto& [_, sprite] : found->second.sprites) sprite->page = nullptr;
    // A later texture could get the same address and would then be taken for a page of this atlas.
    for (const TextureOwner& page : found->second.pages) owners_.erase(page.get());
    atlases_.erase(found);
}

// ---- Pages that rest

void SpriteLibrary::SetPage(Atlas& atlas, size_t page, SDL_Texture* texture) {
    TextureOwner& owned = atlas.pages[page];
    // Sprites are matched by the old texture, so they have to be moved over before reset destroys
    // it.
    for (const auto& [_, sprite] : atlas.sprites)
        if (sprite->page == owned.get()) sprite->page = texture;
    owners_.erase(owned.get());
    owned.reset(texture);
    if (texture) owners_[texture] = &atlas;
}

void SpriteLibrary::RestUnseen(std::chrono::seconds unseen) {
    const Clock::time_point now = Clock::now();
    for (auto& [_, atlas] : atlases_) {
        // Without a description the pages could not be decoded again.
        if (atlas.description.empty() || now - atlas.lastDrawn < unseen) continue;
        // Comes before the check for resting, so that pages fetched by Expect but never drawn are
        // let go too.
        atlas.expected = {};  // he went elsewhere
        if (atlas.isResting) continue;
        atlas.isResting = true;
        // Each page gets a texture of its own, so sprites keep pointing at distinct pages and
        // BringBack can tell the atlas from a batch.
        for (size_t page = 0; page < atlas.pages.size(); ++page)
            SetPage(atlas, page,
                    SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, 1, 1));
    }
}

void SpriteLibrary::Expect(std::string_view name) {
    const auto found = atlases_.find(name);
    if (found == atlases_.end() || !found->second.isResting || found->second.expected.valid()) return;
    found->second.expected = std::async(std::launch::async, DecodeAtlas, found->second.description, true);
    // Counts as drawn, or the next RestUnseen could throw the decoded pages away before they are
    // used.
    found->second.lastDrawn = Clock::now();
}

bool SpriteLibrary::BringBack(const RecordedFrame& frame) {
    std::vector<Atlas*> resting;
    const Clock::time_point now = Clock::now();
    for (const RecordedFrame::Batch& batch : frame.batches) {
        const auto owner = owners_.find(batch.texture);
        // All batches share one `now`, so an atlas seen in an earlier batch is skipped and enters
        // the list once. Textures of single pictures have no owner here.
        if (owner == owners_.end() || owner->second->lastDrawn == now) continue;
        owner->second->lastDrawn = now;
        if (owner->second->isResting) resting.push_back(owner->second);
    }
    Wake(resting);
    // Wake has destroyed the small textures that the frame's batches still name.
    return !resting.empty();
}

void SpriteLibrary::Wake(const std::vector<Atlas*>& atlases) {
    // All are started before the first is waited for, so the wait is about that of the slowest,
    // not the sum.
    for (Atlas* atlas : atlases)  // all at the same time
        if (!atlas->expected.valid())
            atlas->expected = std::async(std::launch::async, DecodeAtlas, atlas->description, true);
    for (Atlas* atlas : atlases) {
        // Set before decoding can fail, so a broken atlas is not tried again in each frame.
        atlas->isResting = false;
        atlas->lastDrawn = Clock::now();
        try {
            // get() also leaves `expected` invalid, which lets a later Expect or Wake start anew.
            const DecodedAtlas decoded = atlas->expected.get();
            for (size_t page = 0; page < std::min(decoded.pages.size(), atlas->pages.size()); ++page)
                SetPage(*atlas, page,
                        SDL_CreateTextureFromSurface(renderer_, decoded.pages[page].pixels.get()));
        } catch (const std::exception& error) {
            base::LogError(error.what());
        }
    }
}

AlphaMap SpriteLibrary::ReadAlpha(const Sprite& sprite) {
    const auto owner = owners_.find(sprite.page);
    // Otherwise the small texture would be read in place of the picture.
    if (owner != owners_.end() && owner->second->isResting) Wake({owner->second});
    return {renderer_, sprite};
}

// ---- Sprites

const Sprite* SpriteLibrary::Find(std::string_view atlas, std::string_view name) {
    if (const Atlas* found = FindAtlas(atlas)) {
        const auto sprite = found->sprites.find(name);
        if (sprite != found->sprites.end()) return sprite->second;
    }
    // Tells by the insertion whether this name is new, so a sprite asked for every frame logs one
    // warning.
    const auto [missing, first] = reportedMissing_.insert(std::string(atlas) + "/" + std::string(name));
    if (first) base::LogWarning("missing sprite " + *missing);
    return nullptr;
}

std::vector<std::string_view> SpriteLibrary::NamesOf(std::string_view atlas) {
    std::vector<std::string_view> names;
    const Atlas* found = FindAtlas(atlas);
    if (!found) return names;
    // The views point into the atlas's own keys and end with it when it is released or replaced.
    for (const auto& [name, _] : found->sprites) names.push_back(name);
    return names;
}

const Sprite* SpriteLibrary::FromPicture(std::span<const std::byte> bytes, int largestSide) {
    const SurfaceOwner picture = DecodePicture(bytes, largestSide);
    if (!picture) return nullptr;
    Sprite* sprite = NewSprite();
    sprite->pixels = {static_cast<float>(picture->w), static_cast<float>(picture->h)};
    sprite->pageMax = {1, 1};
    SDL_Texture* texture = renderer_ ? SDL_CreateTextureFromSurface(renderer_, picture.get()) : nullptr;
    sprite->page = texture;
    // Kept apart from the atlases and not in owners_, so a picture never rests and holds its
    // texture until Release.
    pictures_.emplace(sprite, Picture{sprite, TextureOwner(texture, SDL_DestroyTexture)});
    return sprite;
}

void SpriteLibrary::Release(const Sprite* picture) {
    const auto found = pictures_.find(picture);
    if (found == pictures_.end()) return;
    // The sprite itself stays in sprites_, so old pointers to it find no page. A second Release
    // finds no entry and does nothing.
    found->second.sprite->page = nullptr;
    pictures_.erase(found);
}

}  // namespace engine
