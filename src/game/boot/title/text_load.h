#pragma once

#include <string>
#include <vector>

#include "base/task.h"
#include "engine/core/component.h"

namespace QX {

// Shows one text after the other while the title waits; the last one stays.
class TextLoad final : public engine::Component {
  public:
    static void Members(base::MembersOf<TextLoad>& list);
    void OnStart() override;

  private:
    base::Task<> ShowAll();
    base::Task<> FadeTo(float alpha);

    std::vector<std::string> _terms;
    int _index = 0;
    float _interval = 2;  // seconds
};

}  // namespace QX
