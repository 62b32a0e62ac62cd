/*
 * Declares the button for a single answer, which holds one dialogue row and one action at a time,
 * both replaced by each call of SetView.
 */
#pragma once

#include <functional>

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/data/tables/story_rows.h"

namespace QX {

// An answer that the player can give.
class UIItem_Dialogue final : public engine::Component {
  public:
    void SetView(const DialogueRow& row, std::function<void()> action);

    static void Members(base::MembersOf<UIItem_Dialogue>& list);
    void Construct(base::Container&) override;

  private:
    void OnClickDialogueButton();

    engine::Ref<engine::Text> dialogue_;
    // Points to the caller's row, which must stay alive as long as the button can be clicked.
    const DialogueRow* data_ = nullptr;
    std::function<void()> onClick_;
};

}  // namespace QX
