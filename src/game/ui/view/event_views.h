#pragma once

#include "game/ui/view/ui_view_base.h"

// Views, buttons and marks of the garden's order board and of seasonal lobby events. They do nothing of their
// own: what they show and open is authored with them, and later rules find them by their kind.
namespace QX {

// The order board of the flower garden ("FlowerBoardQuest").
class UIViewFlowerBoardQuest final : public UIViewBase {};
class ButtonFlowerBoardQuest final : public engine::Component {};
class RedDotFlowerBoardQuest final : public engine::Component {};
class UIIconFlowerBoardQuest final : public engine::Component {};
class UIItemFlowerBoardQuest final : public engine::Component {};

// What a lobby event is, and the points gathered in it.
class UIViewLobbyEventNotice : public UIViewBase {};
class UIViewLobbyEventPoint : public UIViewBase {};
class ButtonLobbyEventNotice : public engine::Component {};
class ButtonLobbyEventPoint : public engine::Component {};
class UICanEarnEventPoint final : public engine::Component {};  // gives points of the event
class UIDuringEventPeriod final : public engine::Component {};  // there while the event or its shop is open
class UIDuringJustEventPeriod final : public engine::Component {};  // there while points can be earned

// The same for Halloween ("HalloweenNotice", "HalloweenPoint", "TutorialHalloweenPoint").
class UIViewHalloweenNotice final : public UIViewLobbyEventNotice {};
class UIViewHalloweenPoint final : public UIViewLobbyEventPoint {};
class UIViewTutorialHalloweenPoint final : public UIViewBase {};
class ButtonHalloweenNotice final : public ButtonLobbyEventNotice {};
class ButtonHalloweenPoint final : public ButtonLobbyEventPoint {};

}  // namespace QX
