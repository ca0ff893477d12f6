#include "Features/PipoControl/Maps/MapLook.h"

#include "Base/Scenes/SceneObjects.h"
#include "Base/Types/Hold.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Rendering/Quality.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/DayNight/Behaviours/DayNightAppearance.h"
#include "World/Land/SiteVisibleServices.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart registeredMapLook("MapLook",
                                                         [](Container& container) { container.BindSingle<MapLook>(); });

}

Subscription MapLook::Apply() {
    SetObjectsVisible(false);
    if (_looks) _looks->Set(*this);
    _time.Push(_day);
    const ShadowQuality shadows = std::exchange(Quality().Shadows, ShadowQuality::Disabled);
    return Subscription([self = Handle(this), shadows] {
        Quality().Shadows = shadows;
        if (!self) return;
        self->_time.Remove(self->_day);
        if (self->_looks) self->_looks->Unset(*self);
        self->SetObjectsVisible(true);
    });
}

void MapLook::SetObjectsVisible(bool isVisible) const {
    _decorations.SetVisible(isVisible);
    _areas.SetVisible(isVisible);
    const auto* effects = _container.TryResolve<Transform>("SitePropEffectRoot");
    if (effects) LayerHelper::SetLayer(effects->Owner(), isVisible ? WorldLayer : HiddenLayer);
}

}
