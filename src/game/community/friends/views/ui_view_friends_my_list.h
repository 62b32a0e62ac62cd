#pragma once

#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "game/community/friends/gift_track.h"
#include "game/community/friends/views/fx_ui_view.h"
#include "game/community/friends/views/ui_view_friends_base_list.h"

namespace QX {

class GetEffectManager;
struct ILobbyEvents;

// The player's friends with the day's gifts, and the track that every gift taken leads along.
class UIViewFriends_MyList final : public UIViewFriends_BaseList {
  public:
    static inline engine::Ref<UIViewFriends_MyList> Instance;

    void SendGift(int id, engine::Vec2 from) override;
    void TakeGift(int id, engine::Vec2 from) override;
    void OnSendPresentsToAllFriends();
    void OnReceivePresentsFromAllFriends();
    void AddPresent(int count, engine::Vec2 from);
    bool OnTryGetPresentClicked();  // gives the present of the track when it is full

    static void Members(base::MembersOf<UIViewFriends_MyList>& list);
    void Construct(base::Container& scene) override;
    void OnDisabled() override { track_.CancelAll(); }

  protected:
    base::Task<> Refresh() override;
    std::vector<Entry> Known() const override;
    void OnShown() override;

  private:
    base::Task<> Send(int id, engine::Vec2 from);
    base::Task<> Take(int id, engine::Vec2 from);
    base::Task<> SendAll();
    base::Task<> TakeAll();
    base::Task<> SendEffectAsync(engine::Vec2 from);
    base::Task<> ShowEach(std::vector<int> friends, bool sent);  // one row after the other
    void OnTaken(int count, engine::Vec2 from);
    void SetButtons();

    void ShowTrack(float share, int count);
    base::Task<> MoveTrack();

    engine::Ref<engine::Button> Btn_GiveAllOn, Btn_ReceiveAll;
    engine::Ref<engine::Object> Btn_GiveAllOff;
    engine::Ref<engine::ProgressBar> Slider_Gift;
    engine::Ref<engine::Text> Text_GiftCount;
    engine::Ref<engine::Image> Img_Present;
    engine::Ref<engine::Object> presentReady_;
    engine::Ref<FXUIView> fxMail_;  // where gifts go that are sent
    std::optional<GiftTrack> gifts_;
    ILobbyEvents* _lobbyEventManager = nullptr;
    GetEffectManager* effects_ = nullptr;
    int shownCount_ = 0;
    base::Life track_;
};

}  // namespace QX
