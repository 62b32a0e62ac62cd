#pragma once

#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"

namespace QX {

class ConsoleVariable;

// A variable of the console: its name, and the value to edit.
class ConsoleVariableRow final : public engine::Component {
  public:
    void Show(ConsoleVariable& variable);
    static void Members(base::MembersOf<ConsoleVariableRow>& list);

  private:
    engine::Ref<engine::Text> name_;
    engine::Ref<engine::InputField> value_;
};

// The console itself: a small door at the edge of the screen, and behind it the list of what can be edited
// and run.
class ConsoleView final : public engine::Component {
  public:
    void Open();
    void Close();
    static void Members(base::MembersOf<ConsoleView>& list);
    void Construct(base::Container&) override;

  private:
    void AddVariable(ConsoleVariable& variable);
    void AddAction(const std::string& name);

    engine::Ref<engine::Button> door_, close_;
    engine::Ref<engine::Object> panel_, list_;
};

}  // namespace QX
