#pragma once

namespace QX {

struct IDialogues;
class IHomeMap;
class ScreenManager;
class UIViewManager;

// When something may open by itself: the player is at home, and nothing else is going on there.
class QuietMoments final {
  public:
    QuietMoments(const IHomeMap& grounds, const IDialogues& story, const ScreenManager& screens,
                 const UIViewManager& views)
        : grounds_(grounds), story_(story), screens_(screens), views_(views) {}
    bool IsNow() const;

  private:
    const IHomeMap& grounds_;
    const IDialogues& story_;
    const ScreenManager& screens_;
    const UIViewManager& views_;
};

}  // namespace QX
