#pragma once

#include <string>

#include "engine/ui/input_field.h"
#include "game/devtools/board/cheat_in_game.h"

namespace QX {

// A button that runs one operation of the panel, by its name.
class CheatButton final : public engine::Component {
  public:
    static void Members(base::MembersOf<CheatButton>& list);
    void Construct(base::Container&) override;

  private:
    engine::Ref<CheatInGame> panel_;
    std::string operation_;
};

// Edits one setting of the panel, written as in a template: Energy_01, [3, 4], true.
class CheatSetting final : public engine::Component {
  public:
    static void Members(base::MembersOf<CheatSetting>& list);
    void Construct(base::Container&) override;

  private:
    struct Access;
    const Access& GetAccess() const;

    engine::Ref<CheatInGame> panel_;
    std::string setting_;
};

// The panel's door, there while a board is played.
class CheatDoor final : public engine::Component {
  public:
    static void Members(base::MembersOf<CheatDoor>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Object> door_, panel_;
};

}  // namespace QX
