#pragma once

#include "game/progress/tutorial/tutorial_step.h"

// The lessons that lead from the board into the cottage's rooms and back.
namespace QX {

// A quest is done on a board: its coins are to be spent at home.
class TutorialStepGoToLobby final : public TutorialStepBase {
  public:
    TutorialStepGoToLobby(const TutorialServices& services, QX::TutorialStep step, int questId,
                          TutorialOptions options)
        : TutorialStepBase(services, step, std::move(options)), questId_(questId) {}

  protected:
    void Register() override;
    void Finish() override;

  private:
    void Look();

    int questId_;
};

// Furnishing a room after a quest: the mark of a place (LobbyDesign1, 4), the purchase in the window that it
// opens (2, 5), the way back to the board (3). Until it is done it points again whenever its
// pointer is gone; on a board it points the way home.
class TutorialStepLobbyEpisode final : public TutorialStepBase {
  public:
    TutorialStepLobbyEpisode(const TutorialServices& services, QX::TutorialStep step, int questId,
                             TutorialOptions options)
        : TutorialStepBase(services, step, std::move(options)), step_(step), questId_(questId) {}

  protected:
    void Register() override;

  private:
    void Look();
    void LeadToWindow();
    void LeadToPurchase();
    void PointAtMark(const std::vector<std::string>& terms);
    void PointBack();
    void PointHome();

    QX::TutorialStep step_;
    int questId_;
    bool isWatching_ = false;          // the window in which the player chooses
    std::optional<int> placedBefore_;  // things in the room before the purchase
    int misses_ = 0;                   // looks without a mark
    bool hasSpoken_ = false;           // since the player came to this screen
};

// Where the wishes are seen.
class TutorialStepTask final : public TutorialStepBase {
  public:
    TutorialStepTask(const TutorialServices& services, QX::TutorialStep step, int questId,
                     TutorialOptions options)
        : TutorialStepBase(services, step, std::move(options)), questId_(questId) {}

  protected:
    void Register() override;

  private:
    void Look();

    int questId_;
    bool isShown_ = false;
};

}  // namespace QX
