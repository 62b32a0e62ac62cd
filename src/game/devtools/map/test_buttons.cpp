/*
 * Ties buttons in a scene to the step methods of OutGameConsole and adds two further components
 * for trying things out. A click reads the button's load_ and isNew_ fields and calls the matching
 * console method, or does nothing while there is no console. TestFlows fills its collection view
 * once, at start.
 */
#include "game/devtools/map/test_buttons.h"

#include <set>

#include "base/log.h"
#include "engine/ui/button.h"
#include "engine/ui/members.h"
#include "game/devtools/console/out_game_console.h"
#include "game/episode/picker/ugui_cell.h"

namespace QX {

void TestMapLoadButton::Construct(base::Container&) {
    // The lambda holds this, so the subscription is kept in the component's own Subscriptions().
    Subscriptions() += GetObject().Need<engine::Button>().Clicks().Subscribe([this](base::Unit) {
        if (!OutGameConsole::Instance) return;
        if (load_)
            OutGameConsole::Instance->Test_LoadNextObjects(true, isNew_);
        else
            OutGameConsole::Instance->Test_RollbackObjects(isNew_);
    });
}

void TestQuestLoadButton::Construct(base::Container&) {
    Subscriptions() += GetObject().Need<engine::Button>().Clicks().Subscribe([this](base::Unit) {
        // A quest in progress blocks the button, as it does the console's own quest stepping
        // actions.
        if (!OutGameConsole::Instance || GetScene().Container().Resolve<OutGame>().DoingQuest) return;
        if (load_)
            OutGameConsole::Instance->Test_LoadNextQuest(isNew_);
        else
            OutGameConsole::Instance->Test_RollbackQuest(isNew_);
    });
}

void TestQuest::Test_GetTotalQuest() {
    const std::set<int> quests{1000};
    std::string list = "퀘스트 리스트\n";
    for (const int quest : quests) list += std::to_string(quest) + "\n";
    base::LogInfo(list + "총 퀘스트 수 : " + std::to_string(quests.size()));
}

void TestFlows::OnStart() {
    if (!m_coverFlow) return;
    CollectionData cells;
    for (int i = 0; i < m_numberOfCells; ++i) {
        UGUICellData cell;
        // The division numbers the group and the remainder wraps round the colours: with groups of
        // 10 and 2 colours, cells 0 to 9 take colour 0, 10 to 19 colour 1, and 20 to 29 colour 0
        // again. m_groupSizes must not be 0 here.
        if (!m_colourData.empty())
            cell.MainColor = m_colourData[static_cast<size_t>(i / m_groupSizes) % m_colourData.size()];
        cells.emplace_back(cell);
    }
    m_coverFlow->SetData(std::move(cells));
}

void TestMapLoadButton::Members(base::MembersOf<TestMapLoadButton>& list) {
    list.Add("Load", &TestMapLoadButton::load_).Add("IsNew", &TestMapLoadButton::isNew_);
}
void TestQuestLoadButton::Members(base::MembersOf<TestQuestLoadButton>& list) {
    list.Add("Load", &TestQuestLoadButton::load_).Add("isNew", &TestQuestLoadButton::isNew_);
}
void TestFlows::Members(base::MembersOf<TestFlows>& list) {
    list.Add("m_coverFlow", &TestFlows::m_coverFlow)
        .Add("m_colourData", &TestFlows::m_colourData)
        .Add("m_numberOfCells", &TestFlows::m_numberOfCells)
        .Add("m_groupSizes", &TestFlows::m_groupSizes);
}
ENGINE_COMPONENT(TestMapLoadButton)
ENGINE_COMPONENT(TestQuestLoadButton)
ENGINE_COMPONENT(TestQuest)
ENGINE_COMPONENT(TestFlows)

}  // namespace QX
