#pragma once

#include "engine/ui/image.h"

namespace QX {

// The landscape behind the board. It is not drawn where the cells hide it: without a graphics card every
// layer of the screen costs milliseconds.
class BoardGround final : public engine::Image {
  public:
    static const base::MemberTable& Members();
    void Draw(const engine::DrawPass& pass) override;

  private:
    engine::Ref<engine::Object> cells_;
};

}  // namespace QX
