/*
 * Puts the world into the look that maps use and hands back a subscription which undoes it. Apply
 * hides decorations, restricted areas, prop effects and shadows, and pushes a fixed time. Whoever
 * calls it must keep the subscription for as long as the map shows.
 */
#include "Features/PipoControl/Maps/MapLook.h"

#include "Base/Scenes/SceneObjects.h"
#include "Base/Types/Hold.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Rendering/Quality.h"
#include "Engine/Tasks/Flow.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/DayNight/Behaviours/DayNightAppearance.h"
#include "World/Land/SiteVisibleServices.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart registeredMapLook("MapLook",
                                                         [](Container& container) { container.BindSingle<MapLook>(); });

}

Subscription MapLook::Apply() {
    SetSitesVisible(false);
    const auto* effects = _container.TryResolve<Transform>("SitePropEffectRoot");
    // Without such a root the handle stays empty, and no layer is changed here or on the way back.
    const Handle<SceneObject> hidden = effects ? &effects->Owner() : nullptr;
    if (hidden) LayerHelper::SetLayer(*hidden, HiddenLayer);
    if (_looks) _looks->Set(*this);
    _time.Push(_day);
    // Shadows are a setting beyond this scene, so the former value goes into the subscription and
    // is put back even when the scene is over.
    const ShadowQuality shadows = std::exchange(Quality().Shadows, ShadowQuality::Disabled);
    return Subscription([self = Handle(this), hidden, shadows] {
        Quality().Shadows = shadows;
        if (hidden) LayerHelper::SetLayer(*hidden, WorldLayer);
        // What the scene has made goes in any order when it ends.
        if (!self || self->_container.GetLifetime()->IsOver()) return;
        self->_time.Remove(self->_day);
        if (self->_looks) self->_looks->Unset(*self);
        self->SetSitesVisible(true);
    });
}

void MapLook::SetSitesVisible(bool isVisible) const {
    _decorations.SetVisible(isVisible);
    _areas.SetVisible(isVisible);
}

}
