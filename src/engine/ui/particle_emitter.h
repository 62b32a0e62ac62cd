#pragma once

#include <vector>

#include "engine/draw/painter.h"
#include "engine/ui/ui_part.h"

namespace engine {

// Small pictures that fly off and fade. Its arrays are made once, for the most particles it may have at a
// time.
class ParticleEmitter : public UiPart {
  public:
    void Play();                   // from the start
    void Stop(bool clear = true);  // without clear the living ones fly on
    bool IsPlaying() const { return playing_; }
    bool IsAlive() const { return playing_ || !particles_.empty(); }
    float Duration() const { return duration_; }
    float Time() const { return time_; }

    void SetSprite(const Sprite* sprite) { sprite_ = sprite; }
    void SetColor(Color color) { color_ = color; }
    void SetRadius(float radius) { radius_ = radius; }
    void SetRate(float perSecond) { rate_ = perSecond; }
    // Of the whole effect: its extent, and the pictures in it.
    float Scale() const { return scale_; }
    void SetScale(float scale) { scale_ = scale; }
    void SetSortingOrder(int order) { sortingOrder_ = order; }
    int SortingOrder() const override { return sortingOrder_; }

    // Everything below an object, itself included.
    static void PlayAll(Object& object);
    static void StopAll(Object& object, bool clear = true);

    static void Members(base::MembersOf<ParticleEmitter>& list);
    FrameCalls Calls() const override { return {.update = true}; }
    void OnEnabled() override;
    void OnDisabled() override { Stop(); }
    void OnUpdate() override;
    void Draw(const DrawPass& pass) override;

  private:
    struct Particle {
        Vec2 position, velocity;
        float age = 0, life = 1, size = 1, turn = 0, spin = 0;
    };

    void Emit(int count);
    void Advance(float seconds);
    float Random(float least, float most);

    const Sprite* sprite_ = nullptr;
    Color color_;
    bool playOnEnable_ = true, loop_ = false, additive_ = false;
    float duration_ = 1, rate_ = 0;
    int burst_ = 12, most_ = 64, sortingOrder_ = 0;
    float radius_ = 20, scale_ = 1;
    Vec2 life_{0.5f, 1}, speed_{100, 300}, size_{20, 40}, spin_{-90, 90};  // least and most
    Vec2 gravity_;
    float endScale_ = 0;  // share of its size at the end of its life

    bool playing_ = false;
    float time_ = 0, due_ = 0;
    unsigned seed_ = 1;
    std::vector<Particle> particles_;
    std::vector<ParticleQuad> quads_;
};

}  // namespace engine
