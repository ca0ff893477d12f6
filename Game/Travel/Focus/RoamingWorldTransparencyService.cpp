/*
 * Fades parts of the world and limits the shadows while at least one caller wants a clear view.
 * Activate and Deactivate are counted, so calls must come in pairs: the first activation fades and
 * the last deactivation restores. The shadow strength moves through a single tween that both
 * directions share.
 */
#include "Game/Travel/Focus/RoamingWorldTransparencyService.h"

#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Buildings/SegmentPipoTransparency.h"
#include "World/Buildings/SegmentSkins.h"
#include "World/Buildings/SegmentTransparency.h"
#include "World/DayNight/Light/SceneAppliers.h"
#include "World/Land/SitePropTransparencyService.h"
#include "World/StreetLife/Transparency/StreetTransparency.h"
#include "World/StreetLife/Transparency/VillagerPipoTransparencyService.h"

namespace Nimb::Game {

RoamingWorldTransparencies RoamingWorldTransparencies::From(Container& container) {
    // The members are filled by position, so this order has to follow their declaration.
    return {container.Resolve<SegmentTransparencyService>(),       container.Resolve<SegmentSkinMaterialRepo>(),
            container.Resolve<StreetPipoTransparencyService>(),    container.Resolve<VillagerPipoTransparencyService>(),
            container.Resolve<SegmentPipoTransparencyService>(),   container.Resolve<VehicleTransparencyService>(),
            container.Resolve<VehicleShadowTransparencyService>(), container.Resolve<SitePropTransparencyService>()};
}

void RoamingWorldTransparencyService::Activate(const WorldEffectSettings& settings,
                                               RoamingWorldTransparencyOption option,
                                               std::optional<SegmentGuid> exceptSegment) {
    // Only the first call has an effect. The settings, option and excepted segment of later calls
    // are ignored until the count is back at zero.
    if (_activateCount++ > 0) return;
    const float alpha = settings.TransparencyFinalAlpha;
    const float duration = settings.TransparencyIntroDuration;
    const Ease ease = settings.TransparencyIntroEaseType;
    if (Overlaps(option, RoamingWorldTransparencyOption::Building)) {
        _world.Buildings.SetTransparent(alpha, duration, ease);
    }
    if (Overlaps(option, RoamingWorldTransparencyOption::SegmentSkin)) {
        _world.Skins.SetTransparent(alpha, duration, ease);
    }
    if (Overlaps(option, RoamingWorldTransparencyOption::PipoAndVehicle)) FadeStreets(settings, exceptSegment);
    if (Overlaps(option, RoamingWorldTransparencyOption::SiteProp)) {
        _world.SiteProps.Activate();
        _world.SiteProps.SetAlpha(alpha);
    }
    // The shadows are limited whatever the option says.
    TweenShadow(settings.TransparencyMaxShadow, duration);
}

void RoamingWorldTransparencyService::FadeStreets(const WorldEffectSettings& settings,
                                                  std::optional<SegmentGuid> exceptSegment) {
    // The trailing pack is empty for services whose Activate takes no argument, so one lambda
    // serves both kinds. Each service is activated before it gets its alpha.
    const auto fade = [](auto& service, float alpha, auto... except) {
        service.Activate(except...);
        service.SetAlpha(alpha);
    };
    const float alpha = settings.TransparencyFinalAlpha;
    fade(_world.StreetPipos, alpha);
    fade(_world.Villagers, alpha);
    // Only the pipos in buildings know the exception; the other services here fade throughout.
    fade(_world.PiposInBuildings, alpha, exceptSegment);
    fade(_world.Vehicles, alpha);
    // Vehicle shadows have a final alpha of their own.
    fade(_world.VehicleShadows, settings.ShadowFinalAlpha);
}

void RoamingWorldTransparencyService::Deactivate(const WorldEffectSettings& settings) {
    // After two activations the first call here lowers the count from 2 to 1 and returns, and the
    // second reaches 0 and restores. The test for zero comes first, so a surplus call cannot make
    // the count negative.
    if (_activateCount == 0 || --_activateCount > 0) return;
    const float duration = settings.TransparencyOutroDuration;
    const Ease ease = settings.TransparencyOutroEaseType;
    // Those that were not transparent ignore it.
    _world.Buildings.UnsetTransparent(duration, ease);
    _world.Skins.UnsetTransparent(duration, ease);
    _world.StreetPipos.Deactivate();
    _world.Villagers.Deactivate();
    _world.PiposInBuildings.Deactivate();
    _world.Vehicles.Deactivate();
    _world.VehicleShadows.Deactivate();
    _world.SiteProps.Deactivate();
    // The limit is lifted only once the strength has reached 1. Lifting it at the start would end
    // the transition with a jump.
    TweenShadow(1, duration).OnComplete([&light = _light] { light.UnsetMaxShadow(); });
}

Tween& RoamingWorldTransparencyService::TweenShadow(float strength, float duration) {
    // The former tween is stopped first, or two would write the same strength. The new one reads
    // its start from the light, so a change of direction midway goes on from the strength reached
    // so far.
    _shadowTween.Kill();
    _shadowTween = TweenValue<float>([&light = _light] { return light.MaxShadowStrength(); },
                                     [&light = _light](float value) { light.SetMaxShadow(value); }, strength, duration);
    return _shadowTween;
}

}
