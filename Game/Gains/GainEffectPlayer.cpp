#include "Game/Gains/GainEffectPlayer.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Gains/GainEffectTargets.h"

namespace Nimb::Game {

namespace {

constexpr float shortestFlight = 0.6f, longestFlight = 1.1f, iconSize = 64;

// Shows each particle as a picture on its way, and goes with the last one.
class FlyingGains : public Component {
public:
    void Begin(Sprite* icon, Vector3 target, int count) {
        _target = target;
        for (int i = 0; i < count; ++i) {
            auto& image = SceneObject::Create<UIImage>("Gain", &GetTransform());
            image.Sprite = icon;
            image.Rectangle().SetSizeDelta({iconSize, iconSize});
            SetGOActive(image, icon != nullptr);
            _images.emplace_back(image);
        }
    }
    void OnUpdate() override {
        const auto& particles = Owner().GetComponent<ParticleSystem>()->Particles();
        if (particles.empty()) return Destroy(&Owner());
        for (std::size_t i = 0; i < _images.size(); ++i) {
            const bool isOnTheWay = i < particles.size();
            if (isOnTheWay) Place(*_images[i], particles[i]);
            if (!isOnTheWay) SetGOActive(*_images[i], false);
        }
    }
    static void Describe(ComponentRecord<FlyingGains>&) {}

private:
    void Place(UIImage& image, const Particle& particle) const {
        const float way = 1 - particle.RemainingLifetime / particle.StartLifetime;
        const Vector3 start = GetTransform().Position();
        image.GetTransform().SetPosition(start + (_target - start) * (way * way));
    }

    std::vector<Handle<UIImage>> _images;
    Vector3 _target;
};

const RegisterComponent<FlyingGains> registeredFlyingGains;

// Only those that no currency stands for.
std::optional<ItemKey> ItemOf(GainEffectType type) {
    switch (type) {
        using enum GainEffectType;
        case FootPrint: return MiscItemType::Footprint;
        case Like: return MiscItemType::Like;
        case VeskPassExp: return MiscItemType::VeskPassExp;
        case AchievementPoint: return MiscItemType::AchievementPoint;
        default: return {};
    }
}

}

ParticleSystem& GainEffectPlayer::Play(GainEffectType type, Vector2 hudPosition, int, int particleCount) {
    const auto item = ItemOf(type);
    return Play(type, item ? _icons.Load(*item) : nullptr, hudPosition, particleCount);
}

ParticleSystem& GainEffectPlayer::Play(GainEffectType type, Sprite* icon, Vector2 hudPosition, int particleCount) {
    RectTransform& layer = _layers[Framework::UILayerType::Effect];
    auto& place = SceneObject::Create<RectTransform>("GainEffect", &layer);
    place.SetPosition({hudPosition.x, hudPosition.y, layer.Position().z});
    auto& particles = place.Owner().AddComponent<ParticleSystem>();
    particles.EmissionRate = 0;
    particles.StartLifetime = {shortestFlight, longestFlight};
    particles.StartSpeed = {};
    particles.Emit(particleCount);
    const RectTransform* target = _targets.Find(type);
    place.Owner().AddComponent<FlyingGains>().Begin(icon, target ? target->Position() : place.Position(),
                                                    particleCount);
    return particles;
}

}
