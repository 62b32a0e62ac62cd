#pragma once

#include "engine/core/component.h"
#include "engine/ui/text.h"

namespace QX {

// Marks what is authored for development only: the object removes itself when it appears.
class OnlyDev : public engine::Component {
  public:
    void OnCreated() override;
    static void Members(base::MembersOf<OnlyDev>& list);

  private:
    engine::Ref<engine::Text> _text;
};

}  // namespace QX
