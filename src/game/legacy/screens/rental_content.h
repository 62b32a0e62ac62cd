#pragma once

#include <filesystem>
#include <string>

#include "base/task.h"
#include "engine/core/component.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Legacy {

// Shows the picture of an episode's rental, which it keeps on the device.
class DownloadTexture_rental final : public engine::Component {
  public:
    void SetImage(const std::string& address);
    void OnCreated() override;
    void OnDestroyed() override { Show(nullptr); }

  private:
    bool ShowKept(const std::filesystem::path& file);
    void Show(const engine::Sprite* picture);
    base::Task<> Download(std::string address, std::filesystem::path file);

    std::filesystem::path textureLocalPath_;
    engine::Ref<engine::Image> ut_;
    const engine::Sprite* shown_ = nullptr;
    base::Life download_;  // the last one
};

// An episode in the list of rental fees.
class RentalFeeEpisodeItem final : public engine::Component {
  public:
    void SetData(int episodeCode, const std::string& titleTerm);
    static void Members(base::MembersOf<RentalFeeEpisodeItem>& list);

  private:
    engine::Ref<DownloadTexture_rental> imgTexture_;
    engine::Ref<engine::Text> titleText_;
};

class UIButtonOpenEpisodeWidnow final : public engine::Component {
  public:
    void OnClick() { iconNew_->SetActive(false); }
    static void Members(base::MembersOf<UIButtonOpenEpisodeWidnow>& list);
    void OnStart() override;

  private:
    engine::Ref<engine::Object> iconNew_;
};

// The pictures of the kinds of places, for those who draw episodes.
class EpisoderEditorSlot final : public engine::Component {
  public:
    const engine::Sprite* SetSlotAtlas(unsigned char slotType) const;
    static void Members(base::MembersOf<EpisoderEditorSlot>& list);

  private:
    std::string slotAtlas_;
};

// Lists the parts of an episode by name, with their places. Two of one name are an error.
class GetEpisodeObjectInfo final : public engine::Component {
  public:
    void ShowInfo() const;
};

}  // namespace Legacy
