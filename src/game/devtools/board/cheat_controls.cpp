/*
 * Ties the widgets of a scene to a CheatInGame panel by names given as members. A CheatButton
 * turns its name into a method of the panel and runs it at each click. A CheatSetting turns its
 * name into a pair of functions that show and change one field, which later operations then read.
 * A CheatDoor shows the way to the panel while a board is set, and opens or closes the panel at a
 * click.
 */
#include "game/devtools/board/cheat_controls.h"

#include <map>

#include "base/json.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"

namespace QX {

// ---- Operations

void CheatButton::Construct(base::Container&) {
    static const std::map<std::string, void (CheatInGame::*)(), std::less<>> operations{
        {"OnChangeBoardType", &CheatInGame::OnChangeBoardType},
        {"CacheBoard", &CheatInGame::CacheBoard},
        {"CreateItem", &CheatInGame::CreateItem},
        {"CreateItemAll", &CheatInGame::CreateItemAll},
        {"PushStackItem", &CheatInGame::PushStackItem},
        {"PopStackItem", &CheatInGame::PopStackItem},
        {"RemoveAll", &CheatInGame::RemoveAll},
        {"RandomCreate", &CheatInGame::RandomCreate},
        {"RandomStack", &CheatInGame::RandomStack},
        {"UseEnergy", &CheatInGame::UseEnergy},
        {"AddEnergy100", &CheatInGame::AddEnergy100}};
    // The name is looked up once, here: one that is not in the map throws std::out_of_range during
    // Construct, not at a click.
    Subscriptions() += GetObject().Need<engine::Button>().Clicks().Subscribe(
        [this, run = operations.at(operation_)](base::Unit) { ((*panel_).*run)(); });
}

// ---- Settings

// Names show as names; everything else as it is written in a template.
template <class T>
static std::string TextOf(const T& value) {
    if constexpr (base::NamedEnum<T>)
        return base::NameOf(value);
    else
        return base::ToJson(value);
}

// A name that the enum does not have leaves the value as it was. Other types go through FromJson,
// whose base::JsonError is caught where the edit arrives.
template <class T>
static void Read(const std::string& text, T& value) {
    if constexpr (base::NamedEnum<T>)
        value = base::EnumFromText<T>(text).value_or(value);
    else
        base::FromJson(text, value);
}

// The way to one field as two plain function pointers, so that fields of different types fit into
// one map.
struct CheatSetting::Access {
    std::string (*present)(const CheatInGame&);
    void (*change)(CheatInGame&, const std::string&);

    template <auto Member>
    static constexpr Access Of() {
        // Member is a template argument, so the lambdas capture nothing and can turn into function
        // pointers.
        return {[](const CheatInGame& panel) { return TextOf(panel.*Member); },
                [](CheatInGame& panel, const std::string& text) { Read(text, panel.*Member); }};
    }
};

const CheatSetting::Access& CheatSetting::GetAccess() const {
    static const std::map<std::string, Access, std::less<>> settings{
        {"ItemType", Access::Of<&CheatInGame::ItemType>()},
        {"Coord", Access::Of<&CheatInGame::Cell>()},
        {"Bubble", Access::Of<&CheatInGame::Bubble>()},
        {"Lock", Access::Of<&CheatInGame::Lock>()},
        {"Visibility", Access::Of<&CheatInGame::Visibility>()},
        {"BoardType", Access::Of<&CheatInGame::BoardType>()}};
    return settings.at(setting_);
}

void CheatSetting::Construct(base::Container&) {
    auto& field = GetObject().Need<engine::InputField>();
    field.SetText(GetAccess().present(*panel_));
    Subscriptions() += field.EndEdits().Subscribe([this, &field](const std::string& text) {
        try {
            GetAccess().change(*panel_, text);
        } catch (const base::JsonError& fault) {
            base::LogWarning(fault.what());
        }
        // Shows what the panel now holds, also when the text was refused: with BoardType at Test,
        // an unknown name turns back into the name of Test.
        field.SetText(GetAccess().present(*panel_));
    });
}

// ---- The way in

void CheatDoor::Construct(base::Container& scene) {
    Subscriptions() += door_->Need<engine::Button>().Clicks().Subscribe(
        [this](base::Unit) { panel_->SetActive(!panel_->ActiveSelf()); });
    Subscriptions() +=
        scene.Resolve<MergeBoardManager>().BoardIdent().Subscribe([this](MergeBoardIdent ident) {
            const bool isPlaying = ident != MergeBoardIdent::None;
            door_->SetActive(isPlaying);
            // Without a board the panel closes too; a later board brings back the door, not the
            // panel.
            if (!isPlaying) panel_->SetActive(false);
        });
}

void CheatButton::Members(base::MembersOf<CheatButton>& list) {
    list.Add("Panel", &CheatButton::panel_).Add("Operation", &CheatButton::operation_);
}
void CheatSetting::Members(base::MembersOf<CheatSetting>& list) {
    list.Add("Panel", &CheatSetting::panel_).Add("Setting", &CheatSetting::setting_);
}
void CheatDoor::Members(base::MembersOf<CheatDoor>& list) {
    list.Add("Door", &CheatDoor::door_).Add("Panel", &CheatDoor::panel_);
}
ENGINE_COMPONENT(CheatButton)
ENGINE_COMPONENT(CheatSetting)
ENGINE_COMPONENT(CheatDoor)

}  // namespace QX
