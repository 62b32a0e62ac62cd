#pragma once

namespace QX {

struct IDialogues;
class IHomeMap;
class ScreenManager;
class UIViewManager;
struct UserData;

// When something may open by itself: the player is at home, and nothing else is going on there. After an
// absence he is back only when it is certain that this game goes on, and not the title comes.
class QuietMoments final {
  public:
    QuietMoments(const UserData& userData, const IHomeMap& grounds, const IDialogues& story,
                 const ScreenManager& screens, const UIViewManager& views)
        : userData_(userData), grounds_(grounds), story_(story), screens_(screens), views_(views) {}
    bool IsNow() const;

  private:
    const UserData& userData_;
    const IHomeMap& grounds_;
    const IDialogues& story_;
    const ScreenManager& screens_;
    const UIViewManager& views_;
};

}  // namespace QX
