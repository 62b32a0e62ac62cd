#pragma once

#include "game/boardview/select/selected_item_button.h"

namespace QX {

class ItemChestManager;
struct IContentPossible;

// Frees an item from its bubble before it bursts.
class ButtonBubbleUnlock final : public SelectedItemButton {
  public:
    static void Members(base::MembersOf<ButtonBubbleUnlock>& list);

  protected:
    base::Observable<bool> ObservePossible(ItemContainer& item) override;
    void SetTexts(ItemContainer& item) override;
    void OnClick(ItemContainer& item) override;

  private:
    engine::Ref<engine::Text> jewel_, time_;
};

// Cuts an item out of its web.
class ButtonUnlock final : public SelectedItemButton {
  public:
    static void Members(base::MembersOf<ButtonUnlock>& list);
    void Construct(base::Container& scene) override;

  protected:
    base::Observable<bool> ObservePossible(ItemContainer& item) override;
    void SetTexts(ItemContainer& item) override;
    void OnClick(ItemContainer& item) override;

  private:
    engine::Ref<engine::Text> jewel_;
    const IContentPossible* contentPossible_ = nullptr;
};

// Starts to open a chest, when no other is opening.
class ButtonChestOpen final : public SelectedItemButton {
  public:
    static void Members(base::MembersOf<ButtonChestOpen>& list);
    void Construct(base::Container& scene) override;

  protected:
    base::Observable<bool> ObservePossible(ItemContainer& item) override;
    void SetTexts(ItemContainer& item) override;
    void OnClick(ItemContainer& item) override;

  private:
    engine::Ref<engine::Text> time_;
    const ItemChestManager* chests_ = nullptr;
};

// Opens at once what is opening.
class ButtonChestSpeedUp final : public SelectedItemButton {
  public:
    static void Members(base::MembersOf<ButtonChestSpeedUp>& list);

  protected:
    base::Observable<bool> ObservePossible(ItemContainer& item) override;
    void SetTexts(ItemContainer& item) override;
    void OnClick(ItemContainer& item) override;

  private:
    engine::Ref<engine::Text> jewel_, time_;
};

// Fills a producer at once.
class ButtonSpeedUp final : public SelectedItemButton {
  public:
    static void Members(base::MembersOf<ButtonSpeedUp>& list);

  protected:
    base::Observable<bool> ObservePossible(ItemContainer& item) override;
    void SetTexts(ItemContainer& item) override;
    void OnClick(ItemContainer& item) override;

  private:
    engine::Ref<engine::Text> jewel_;
};

// Ends a wait for watching an advertisement.
class ButtonSpeedUpAd final : public SelectedItemButton {
  public:
    // Whether the button is on the screen; other buttons make room for it.
    base::Observable<bool> ObservableEnable() const { return enable_.AsObservable(); }

    void OnEnabled() override { enable_.SetValue(true); }
    void OnDisabled() override { enable_.SetValue(false); }

  protected:
    base::Observable<bool> ObservePossible(ItemContainer& item) override;
    void OnClick(ItemContainer& item) override;

  private:
    base::ReactiveProperty<bool> enable_;
};

}  // namespace QX
