/*
 * Plays a gain as an object on the effect layer that holds a particle system, one picture per
 * particle and a text with the amount. The particles serve as clocks: Play emits them in one burst
 * without speed, and the component beside them turns their remaining lifetimes into positions on
 * the way to the place registered for the kind. Once no particle is left the object destroys
 * itself, so a caller may wait on the returned particle system but must not rely on it afterwards.
 */
#include "Game/Gains/GainEffectPlayer.h"

#include "Base/Numbers/NumberText.h"
#include "Base/Scenes/SceneObjects.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/VertexEffects.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Await.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Gains/GainEffectSettings.h"
#include "Game/Gains/GainEffectTargets.h"

namespace Nimb::Game {

namespace {

// The two flights are in seconds, before any MoveDelay is added.
constexpr float shortestFlight = 0.6f, longestFlight = 1.1f, iconSize = 64;

// Shows each particle as a picture on its way, and goes with the last one.
class FlyingGains : public Component {
public:
    void Begin(Sprite* icon, const GainEffectTargetRegistry& targets, GainEffectType type, int count, float moveDelay) {
        _targets = targets;
        _type = type;
        _moveDelay = moveDelay;
        for (int i = 0; i < count; ++i) {
            auto& image = SceneObject::Create<UIImage>("Gain", &GetTransform());
            image.Sprite = icon;
            image.RaycastTarget = false;
            image.Rectangle().SetSizeDelta({iconSize, iconSize});
            // Without an icon the pictures stay hidden, but the particles still run, so whoever
            // waits for an arrival is not held up.
            SetGOActive(image, icon != nullptr);
            _images.emplace_back(image);
        }
    }
    void OnUpdate() override {
        const auto& particles = Owner().GetComponent<ParticleSystem>()->Particles();
        if (particles.empty()) return Destroy(&Owner());
        // Only now, since whoever shows a gain may bring a place for it right after.
        if (!_target) _target = FindTarget();
        // Pictures go by index, not by particle: with 5 pictures and 3 particles left, the first
        // three are placed and the last two hidden.
        for (std::size_t i = 0; i < _images.size(); ++i) {
            const bool isOnTheWay = i < particles.size();
            if (isOnTheWay) Place(*_images[i], particles[i]);
            if (!isOnTheWay) SetGOActive(*_images[i], false);
        }
    }
    static void Describe(ComponentRecord<FlyingGains>&) {}

private:
    // With no registry or no place for the kind this is the start itself, so the pictures stay
    // there until they go. OnUpdate keeps the first result for the whole flight.
    Vector3 FindTarget() const {
        const RectTransform* target = _targets ? _targets->Find(_type) : nullptr;
        return target ? target->Position() : GetTransform().Position();
    }
    // Takes the delay out of the lifetime again, then speeds up along a square. With a lifetime of
    // 1.3 and a delay of 0.5 the flight is 0.8: at 1.0 remaining the picture has not moved, at 0.4
    // half the time is gone and a quarter of the way is done.
    void Place(UIImage& image, const Particle& particle) const {
        const float flight = particle.StartLifetime - _moveDelay;
        const float way = 1 - std::min(1.0f, particle.RemainingLifetime / flight);
        const Vector3 start = GetTransform().Position();
        image.GetTransform().SetPosition(start + (*_target - start) * (way * way));
    }

    std::vector<Handle<UIImage>> _images;
    Handle<const GainEffectTargetRegistry> _targets;
    GainEffectType _type{};
    std::optional<Vector3> _target;
    float _moveDelay = 0;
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

// The other kinds find their picture by the name of the enum value, such as "Icon_Gain_Blueprint",
// so renaming a value means renaming its asset.
Sprite* IconOf(GainEffectType type, Framework::IItemIconRepo& icons) {
    const auto item = ItemOf(type);
    return item ? icons.Load(*item) : AssetCatalog::Instance().Find<Sprite>("Icon_Gain_" + EnumName(type));
}

Task<> AppearAsync(Handle<UIText> text, float delay) {
    SetGOActive(*text, false);
    co_await Delay(delay);
    // The effect may have been destroyed during the delay.
    if (text) SetGOActive(*text, true);
}

void ShowAmount(RectTransform& place, int amount, float delay) {
    UIText& text = Controls::AddText("Amount", place, "+" + ToStringInCommaStyle(amount), Controls::TextRole::Title);
    text.Rectangle().SetAnchorMin({0.5f, 0.5f});
    text.Rectangle().SetAnchorMax({0.5f, 0.5f});
    text.Rectangle().SetSizeDelta({300, iconSize});
    text.Rectangle().SetAnchoredPosition({0, iconSize});
    text.Style.Alignment = Alignment::MiddleCenter;
    text.Color = Color::White;
    text.RaycastTarget = false;
    text.Owner().AddComponent<OutlineEffect>();
    if (delay > 0) AppearAsync(text, delay);
}

}

// Takes the number of pictures as given, without the limit from the settings.
ParticleSystem& GainEffectPlayer::Play(GainEffectType type, Vector2 hudPosition, int amount, int particleCount) {
    return Play(type, IconOf(type, _icons), hudPosition, amount, particleCount, {});
}

ParticleSystem& GainEffectPlayer::Play(GainEffectType type, Vector2 hudPosition, int amount, const GainPace& pace) {
    return Play(type, IconOf(type, _icons), hudPosition, amount, pace);
}

ParticleSystem& GainEffectPlayer::Play(GainEffectType type, Sprite* icon, Vector2 hudPosition, int amount,
                                       const GainPace& pace) {
    // An amount of 25 with a limit of 10 gives 10 pictures under "+25"; zero or less still gives
    // one, so that something arrives.
    const int count = amount < 1 ? 1 : std::min(amount, _settings.GetMaxParticleCount(type));
    return Play(type, icon, hudPosition, amount, count, pace);
}

ParticleSystem& GainEffectPlayer::Play(GainEffectType type, Sprite* icon, Vector2 hudPosition, int amount,
                                       int particleCount, const GainPace& pace) {
    RectTransform& layer = _layers[Framework::UILayerType::Effect];
    auto& place = SceneObject::Create<RectTransform>("GainEffect", &layer);
    place.SetPosition({hudPosition.x, hudPosition.y, layer.Position().z});
    auto& particles = place.Owner().AddComponent<ParticleSystem>();
    particles.EmissionRate = 0;
    particles.SimulationSpeed = pace.SimulationSpeed;
    // A MoveDelay of 0.5 gives lifetimes from 1.1 to 1.6 seconds.
    particles.StartLifetime = {shortestFlight + pace.MoveDelay, longestFlight + pace.MoveDelay};
    particles.StartSpeed = {};
    // Has to come before the first update of FlyingGains, which destroys the object when it finds
    // no particles.
    particles.Emit(particleCount);
    place.Owner().AddComponent<FlyingGains>().Begin(icon, _targets, type, particleCount, pace.MoveDelay);
    ShowAmount(place, amount, pace.MoveDelay);
    return particles;
}

}
