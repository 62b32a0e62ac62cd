#pragma once

#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "game/episode/flow/ui_episode_data_container.h"
#include "game/ui/neighbours.h"

namespace QX {

class BackButtonHandler;
class LobbyPlaces;
class ScreenManager;
class UISlotItemSelectWindow;

// The cottage's rooms, from outside: it opens the one that is being furnished, and the next when that is
// done.
class EpisodeManager final : public engine::Component, public IDecoration {
  public:
    static inline engine::Ref<EpisodeManager> Instance;

    void GotoNextEpisode();  // to the room that is being furnished, unless it is on show or on its way
    void Visit(int code);    // a room that was begun; the next way out of the cottage ends it
    bool IsShown(int code) const;

    bool IsReady() const override { return episodeDataContainer_->IsReady(); }
    bool IsBusy() const override;
    void ShowList() override;
    bool ClosePanel() override;
    engine::Object* Mark() const override { return episodeDataContainer_->Mark(); }
    engine::Object& ChoiceWindow() const override;
    engine::Object& BuyButton() const override;

    static void Members(base::MembersOf<EpisodeManager>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;
    void OnDestroyed() override;

  private:
    void Load(int code, bool isVisit = false);
    void LiftCover();

    engine::Ref<UIEpisodeDataContainer> episodeDataContainer_;
    engine::Ref<UISlotItemSelectWindow> uiSlotItemSelectWindow_;
    engine::Ref<engine::Image> fakeBg_;
    std::vector<engine::Ref<engine::Canvas>> canvases_;  // seen only while the player is in the rooms
    UserData* userData_ = nullptr;
    LobbyPlaces* places_ = nullptr;
    ScreenManager* screens_ = nullptr;
    BackButtonHandler* openPanels_ = nullptr;
};

}  // namespace QX
