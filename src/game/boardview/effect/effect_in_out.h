#pragma once

#include "engine/core/component.h"

namespace engine {
class ParticleEmitter;
}

namespace QX {

// Something that comes and goes with a movement. Whoever shows it needs to know no more.
class EffectInOut : public engine::Component {
  public:
    virtual void In() = 0;
    virtual void Out() = 0;
};

// Grows out of nothing and shrinks back into it. An `In` on the way out turns it around where it is.
class EffectGrow : public EffectInOut {
  public:
    void In() override;
    void Out() override;
    void OnEnabled() override;

    static void Members(base::MembersOf<EffectGrow>& list);

  protected:
    virtual float Scale() const = 0;
    virtual void SetScale(float scale) = 0;
    virtual float FullScale() const { return 1; }

  private:
    void Grow();
    void ScaleTo(float scale, float seconds, std::function<void()> done);

    float durationIn_ = 0.2f, durationOut_ = 0.2f;
};

class EffectScaleInOut final : public EffectGrow {
  public:
    static void Members(base::MembersOf<EffectScaleInOut>& list);

  protected:
    float Scale() const override;
    void SetScale(float scale) override;
};

// Scales the particles of its own object only, and leaves the object as it is.
class EffectUIParticleScaleInOut final : public EffectGrow {
  public:
    static void Members(base::MembersOf<EffectUIParticleScaleInOut>& list);

    float ParticleScale() const;
    void SetParticleScale(float scale);

  protected:
    float Scale() const override { return ParticleScale(); }
    void SetScale(float scale) override { SetParticleScale(scale); }
    float FullScale() const override { return scale_; }

  private:
    engine::ParticleEmitter& Particles() const;
    float scale_ = 1;
};

// Switches a one-shot particle effect off when it is over; a pooled one goes back to its pool.
class ParticleDeactive final : public engine::Component {
  public:
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnUpdate() override;
};

}  // namespace QX
