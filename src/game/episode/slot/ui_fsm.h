#pragma once

#include <map>
#include <memory>

namespace QX {

enum class Enum_TransitionState { MoveToPrev = -1, Exit = 0 };

// One state of a small machine.
class UIState {
  public:
    explicit UIState(int id) : id_(id) {}
    virtual ~UIState() = default;
    UIState(const UIState&) = delete;
    UIState& operator=(const UIState&) = delete;
    int StateID() const { return id_; }

    virtual void OnEnter() = 0;
    virtual void OnExit(Enum_TransitionState) {}
    virtual void OnAction() {}  // a tap, once the machine's owner has seen to everything else

  protected:
    friend class UIFSM;
    UIState* prevState_ = nullptr;  // that this one was entered from

  private:
    int id_;
};

class UIFSM {
  public:
    UIState* CurrentState() const { return currentState_; }

    void AddState(std::unique_ptr<UIState> state) { states_[state->StateID()] = std::move(state); }
    void ChangeState(int id);  // also to the present one, which is left and entered again
    void Transition(int id) { ChangeState(id); }
    void OnClickCurrentState() {
        if (currentState_) currentState_->OnAction();
    }

  private:
    std::map<int, std::unique_ptr<UIState>> states_;
    UIState* currentState_ = nullptr;
};

}  // namespace QX
