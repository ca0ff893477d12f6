#pragma once

#include <optional>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/Flags.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tweens/Tween.h"
#include "Game/Travel/Fwd.h"

namespace Nimb::Game {

// What of the world becomes transparent.
enum class RoamingWorldTransparencyOption {
    Building = 1,
    SegmentSkin = 2,
    PipoAndVehicle = 4,
    SiteProp = 8,
    AllButSegmentSkin = 13,
    All = 15,
};

}

namespace Nimb::Base {

template <>
inline constexpr bool IsFlags<Game::RoamingWorldTransparencyOption> = true;

}

namespace Nimb::Game {

// All that can become transparent in the world of villages.
struct RoamingWorldTransparencies {
    SegmentTransparencyService& Buildings;
    SegmentSkinMaterialRepo& Skins;
    StreetPipoTransparencyService& StreetPipos;
    VillagerPipoTransparencyService& Villagers;
    SegmentPipoTransparencyService& PiposInBuildings;
    VehicleTransparencyService& Vehicles;
    VehicleShadowTransparencyService& VehicleShadows;
    SitePropTransparencyService& SiteProps;

    static RoamingWorldTransparencies From(Container& container);
};

// Lets the world fade back while one thing in it stands out. It stays so until all who asked for it have ended it, in
// the way of the first of them.
class RoamingWorldTransparencyService : public Object {
public:
    RoamingWorldTransparencyService(const RoamingWorldTransparencies& world, const WorldEffectSettings& settings,
                                    DayNightOverrideProperties& light)
        : _world(world), _settings(settings), _light(light) {}
    ~RoamingWorldTransparencyService() override { _shadowTween.Kill(); }

    // Those who stand in the excepted building stay as they are.
    void Activate(RoamingWorldTransparencyOption option = RoamingWorldTransparencyOption::AllButSegmentSkin,
                  std::optional<SegmentGuid> exceptSegment = {}) {
        Activate(_settings, option, exceptSegment);
    }
    void Activate(const WorldEffectSettings& settings, RoamingWorldTransparencyOption option,
                  std::optional<SegmentGuid> exceptSegment = {});
    void Deactivate() { Deactivate(_settings); }
    void Deactivate(const WorldEffectSettings& settings);

private:
    void FadeStreets(const WorldEffectSettings& settings, std::optional<SegmentGuid> exceptSegment);
    Tween& TweenShadow(float strength, float duration);

    const RoamingWorldTransparencies _world;
    const WorldEffectSettings& _settings;
    DayNightOverrideProperties& _light;
    int _activateCount = 0;
    Tween _shadowTween;
};

}
