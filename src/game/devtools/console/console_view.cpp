/*
 * Lists the variables and actions of DeveloperConsole and passes edits and clicks on to it. Open
 * builds the rows from templates and shows the panel; Close hides the panel and leaves the rows
 * there until the next Open. An edit goes to ConsoleVariable::Set, a click on an action to
 * DeveloperConsole::Run.
 */
#include "game/devtools/console/console_view.h"

#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/devtools/console/developer_console.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

// Meant to be called once per row, since each call adds a subscription. The variable is held by
// reference and must outlive the row.
void ConsoleVariableRow::Show(ConsoleVariable& variable) {
    name_->SetText(variable.Name());
    value_->SetText(variable.AsText());
    Subscriptions() += value_->EndEdits().Subscribe([this, &variable](const std::string& text) {
        // Set refuses text that is no whole number when the variable is a number; the field then
        // goes back to the value still held.
        if (!variable.Set(text)) value_->SetText(variable.AsText());
    });
}

void ConsoleView::Construct(base::Container&) {
    Subscriptions() += OnClickSoundAsObservable(*door_).Subscribe([this](base::Unit) { Open(); });
    Subscriptions() += OnClickSoundAsObservable(*close_).Subscribe([this](base::Unit) { Close(); });
}

// The list is made anew each time: the actions come and go with those who offer them.
void ConsoleView::Open() {
    while (list_->ChildCount() > 0) list_->Child(0).Destroy();
    // Open needs a living console, as Instance is null without one.
    DeveloperConsole& console = *DeveloperConsole::Instance;
    for (ConsoleVariable* variable : console.Variables.All()) AddVariable(*variable);
    for (const DeveloperConsole::Action& action : console.Actions()) AddAction(action.name);
    panel_->SetActive(true);
}

void ConsoleView::Close() {
    panel_->SetActive(false);
}

void ConsoleView::AddVariable(ConsoleVariable& variable) {
    engine::Object& row = *GetScene().GetApp().Templates().Instantiate("DevTools/ConsoleVariable", *list_);
    row.Need<ConsoleVariableRow>().Show(variable);
}

// Closed first: most actions show something on the screen.
void ConsoleView::AddAction(const std::string& name) {
    engine::Object& row = *GetScene().GetApp().Templates().Instantiate("DevTools/ConsoleAction", *list_);
    row.SetName(name);
    row.FindChild("Label")->Need<engine::Text>().SetText(name);
    // Kept by the row and not by the view, because the rows are destroyed at each Open while the
    // view stays.
    row.Subscriptions() +=
        OnClickSoundAsObservable(row.Need<engine::Button>()).Subscribe([this, name](base::Unit) {
            Close();
            // Looked up by name at the click, so an action withdrawn since the list was built is
            // simply not run.
            DeveloperConsole::Instance->Run(name);
        });
}

void ConsoleVariableRow::Members(base::MembersOf<ConsoleVariableRow>& list) {
    list.Add("Name", &ConsoleVariableRow::name_).Add("Value", &ConsoleVariableRow::value_);
}
void ConsoleView::Members(base::MembersOf<ConsoleView>& list) {
    list.Add("Door", &ConsoleView::door_)
        .Add("Close", &ConsoleView::close_)
        .Add("Panel", &ConsoleView::panel_)
        .Add("List", &ConsoleView::list_);
}
ENGINE_COMPONENT(ConsoleVariableRow)
ENGINE_COMPONENT(ConsoleView)

}  // namespace QX
