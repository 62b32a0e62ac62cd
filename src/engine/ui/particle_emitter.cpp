/*
 * Simulates short-lived particles in the emitter's own space and draws them as one batch of quads.
 * Play starts with a burst; after that OnUpdate ages and moves the living ones, adds new ones at
 * the set rate and ends or repeats the run. Draw derives size and opacity from a particle's age
 * and changes nothing in the simulation.
 */
#include "engine/ui/particle_emitter.h"

#include <cmath>
#include <numbers>

#include "engine/core/app.h"
#include "engine/ui/members.h"

namespace engine {

void ParticleEmitter::PlayAll(Object& object) {
    object.EachInChildren<ParticleEmitter>([](ParticleEmitter& emitter) { emitter.Play(); });
}
void ParticleEmitter::StopAll(Object& object, bool clear) {
    object.EachInChildren<ParticleEmitter>([=](ParticleEmitter& emitter) { emitter.Stop(clear); });
}

void ParticleEmitter::OnEnabled() {
    // Reserved before Play, which emits at once. Emit stops at most_, so with that limit unchanged
    // neither array has to grow later.
    particles_.reserve(static_cast<size_t>(most_));
    quads_.reserve(static_cast<size_t>(most_));
    if (playOnEnable_) Play();
}

void ParticleEmitter::Play() {
    particles_.clear();
    // The seed is not reset, so a replay goes on with other random numbers.
    time_ = due_ = 0;
    playing_ = true;
    Emit(burst_);
}

void ParticleEmitter::Stop(bool clear) {
    // While particles are left, IsAlive stays true and OnUpdate carries them to their end.
    playing_ = false;
    if (clear) particles_.clear();
}

// Its own small generator: what sparkles must not disturb the game's random numbers.
float ParticleEmitter::Random(float least, float most) {
    // The product wraps at 32 bits, as unsigned numbers may. The upper 24 bits are used, since the
    // low ones of such a generator repeat soon and a float holds 24 exactly. Seed 1 becomes
    // 1015568748, which gives a share of about 0.236; the share stays below 1.
    seed_ = seed_ * 1664525u + 1013904223u;
    return Lerp(least, most, static_cast<float>(seed_ >> 8) / static_cast<float>(1u << 24));
}

void ParticleEmitter::Emit(int count) {
    for (; count > 0 && particles_.size() < static_cast<size_t>(most_); --count) {
        const float angle = Random(0, 2 * std::numbers::pi_v<float>);
        const Vec2 way{std::cos(angle), std::sin(angle)};
        // The root spreads the starts evenly over the disc: a draw of 0.25 lands at half the
        // radius, which encloses a quarter of the area. Velocity has the same direction, so
        // particles fly outwards. The lower bound on life keeps Draw from dividing by zero.
        particles_.push_back({.position = way * (radius_ * std::sqrt(Random(0, 1))),
                              .velocity = way * Random(speed_.x, speed_.y),
                              .life = std::max(0.01f, Random(life_.x, life_.y)),
                              .size = Random(size_.x, size_.y),
                              .turn = Random(0, 360),
                              .spin = Random(spin_.x, spin_.y)});
    }
}

void ParticleEmitter::OnUpdate() {
    if (!IsAlive()) return;
    const auto seconds = static_cast<float>(App::Instance()->DeltaTime());
    // Runs before Emit, so new particles are first drawn at age 0, where they began.
    Advance(seconds);
    if (!playing_) return;
    time_ += seconds;
    due_ += rate_ * seconds;
    // The fraction is carried over: at rate 90 and 1/60 s a frame, 1.5 are due, so frames emit 1
    // and 2 in turn.
    const float whole = std::floor(due_);
    due_ -= whole;
    Emit(static_cast<int>(whole));
    if (time_ < duration_) return;
    playing_ = loop_;
    if (!loop_) return;
    time_ = 0;
    Emit(burst_);
}

void ParticleEmitter::Advance(float seconds) {
    for (Particle& particle : particles_) {
        particle.age += seconds;
        particle.velocity += gravity_ * seconds;
        particle.position += particle.velocity * seconds;
        particle.turn += particle.spin * seconds;
    }
    // Leaves only particles whose age is below their life, so the share in Draw stays under 1.
    std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.life; });
}

void ParticleEmitter::Draw(const DrawPass& pass) {
    if (particles_.empty()) return;
    quads_.clear();
    const Color color = color_ * pass.tint;
    for (const Particle& particle : particles_) {
        const float share = particle.age / particle.life;
        // scale_ is applied here and not in Emit, so SetScale also affects particles already in
        // flight. At half its life, with endScale_ 0, a particle of size 40 is drawn at 20 with
        // half its opacity.
        const float size = particle.size * scale_ * Lerp(1, endScale_, share);
        quads_.push_back({particle.position * scale_,
                          {size, size},
                          particle.turn * Degree,
                          color.WithAlpha(color.a * (1 - share))});
    }
    pass.painter.DrawQuads(sprite_, pass.view * GetTransform().LocalToWorld(), quads_,
                           additive_ ? Blend::Additive : Blend::Normal);
}

void ParticleEmitter::Members(base::MembersOf<ParticleEmitter>& list) {
    list.Add("Sprite", &ParticleEmitter::sprite_)
        .Add("Color", &ParticleEmitter::color_)
        .Add("PlayOnEnable", &ParticleEmitter::playOnEnable_)
        .Add("Loop", &ParticleEmitter::loop_)
        .Add("Additive", &ParticleEmitter::additive_)
        .Add("Duration", &ParticleEmitter::duration_)
        .Add("Rate", &ParticleEmitter::rate_)
        .Add("Burst", &ParticleEmitter::burst_)
        .Add("Most", &ParticleEmitter::most_)
        .Add("SortingOrder", &ParticleEmitter::sortingOrder_)
        .Add("Radius", &ParticleEmitter::radius_)
        .Add("Life", &ParticleEmitter::life_)
        .Add("Speed", &ParticleEmitter::speed_)
        .Add("Size", &ParticleEmitter::size_)
        .Add("Spin", &ParticleEmitter::spin_)
        .Add("Gravity", &ParticleEmitter::gravity_)
        .Add("EndScale", &ParticleEmitter::endScale_);
}
ENGINE_COMPONENT(ParticleEmitter)

}  // namespace engine
