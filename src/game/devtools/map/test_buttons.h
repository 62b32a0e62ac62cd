#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/episode/collection/ui_collection_view.h"

namespace QX {

// Buttons for scenes in which designers step through what they made.
class TestMapLoadButton final : public engine::Component {
  public:
    static void Members(base::MembersOf<TestMapLoadButton>& list);
    void Construct(base::Container&) override;

  private:
    bool load_ = true, isNew_ = true;
};

class TestQuestLoadButton final : public engine::Component {
  public:
    static void Members(base::MembersOf<TestQuestLoadButton>& list);
    void Construct(base::Container&) override;

  private:
    bool load_ = true, isNew_ = false;
};

// Lists the quests of the story, from its first one.
class TestQuest final : public engine::Component {
  public:
    void Test_GetTotalQuest();
};

// Fills a carousel with coloured cells: groups of neighbours share a colour.
class TestFlows final : public engine::Component {
  public:
    static void Members(base::MembersOf<TestFlows>& list);
    void OnStart() override;

  private:
    engine::Ref<UICollectionView> m_coverFlow;
    std::vector<engine::Color> m_colourData;
    int m_numberOfCells = 10, m_groupSizes = 10;
};

}  // namespace QX
