/*
 * Quiets parts of the player's village while the component is enabled, as its setting asks.
 * OnEnable places a request for each switch that is on and OnDisable takes it back, with the
 * component itself as the key for the flags, the pause and the element mask. The pins know no key
 * and are simply taken away and put back. The Describe methods name the fields of both classes and
 * what is injected.
 */
#include "Features/VillageEdit/MyVillageVisibilityControlBehaviour.h"

#include "Base/Scenes/EngineApp.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Flow.h"
#include "Model/Events/ActiveFlags.h"
#include "World/Core/ElementMaskManager.h"
#include "World/Land/WorldAnimationPauseFlag.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

void MyVillageVisibilityControlBehaviour::OnEnable() {
    if (_setting->HideCloudShadow) _cloudShadowActiveFlag->SetDisable(this);
    if (_setting->HideDecoParticle) _villageDecoParticleActiveFlag->SetDisable(this);
    // This flag and that of the coin fountain are optional, hence the check before the call.
    if (_setting->HideCleanRobot && _cleanRobotLongTakeVisibleFlag) _cleanRobotLongTakeVisibleFlag->SetHide(this);
    if (_setting->HideCleanRobotCenterFx) _cleanRobotCenterFxActiveFlag->SetDisable(this);
    if (_setting->HideCoinFountainFx && _coinFountainEffectVisibleFlag) _coinFountainEffectVisibleFlag->SetHide(this);
    // The village may be on its way still, as when the player comes from high above.
    if (_setting->HidePinDecorators && _pinDecoratorCollection->IsDecorated()) _pinDecoratorCollection->Undecorate();
    if (_setting->PauseAllAnimations) _worldAnimationPauseFlag->Set(this);
    if (_setting->OverrideElementMask) _elementMaskManager->SetOverride(_setting->ElementMask, this);
}

// Goes by the same switches as OnEnable, so the setting must not change in between: if
// HideCloudShadow went from true to false, the request for the cloud shadow would never be
// withdrawn.
void MyVillageVisibilityControlBehaviour::OnDisable() {
    // Parts of the scene are already gone when it ends.
    if (ApplicationState::IsQuitting() || Scenes::Active().GetContainer().GetLifetime()->IsOver()) return;
    if (_setting->HideCloudShadow) _cloudShadowActiveFlag->UnsetDisable(this);
    if (_setting->HideDecoParticle) _villageDecoParticleActiveFlag->UnsetDisable(this);
    if (_setting->HideCleanRobot && _cleanRobotLongTakeVisibleFlag) _cleanRobotLongTakeVisibleFlag->UnsetHide(this);
    if (_setting->HideCleanRobotCenterFx) _cleanRobotCenterFxActiveFlag->UnsetDisable(this);
    if (_setting->HideCoinFountainFx && _coinFountainEffectVisibleFlag) _coinFountainEffectVisibleFlag->UnsetHide(this);
    // Asks the collection itself, so pins that are already back are not put up twice.
    if (_setting->HidePinDecorators && !_pinDecoratorCollection->IsDecorated()) _pinDecoratorCollection->Decorate();
    if (_setting->PauseAllAnimations) _worldAnimationPauseFlag->Unset(this);
    if (_setting->OverrideElementMask) _elementMaskManager->UnsetOverride(this);
}

void MyVillageVisibilitySetting::Describe(Record<MyVillageVisibilitySetting>& record) {
    using Self = MyVillageVisibilitySetting;
    record.Fields<&Self::HideCloudShadow, &Self::HideDecoParticle, &Self::HideCleanRobot, &Self::HideCleanRobotCenterFx,
                  &Self::HideCoinFountainFx, &Self::HidePinDecorators, &Self::PauseAllAnimations,
                  &Self::OverrideElementMask, &Self::ElementMask>();
}

void MyVillageVisibilityControlBehaviour::Describe(ComponentRecord<MyVillageVisibilityControlBehaviour>& record) {
    using Self = MyVillageVisibilityControlBehaviour;
    record.Fields<&Self::_setting>();
    // OnEnable uses the first six without a check once their switch is on, so they have to be in
    // place before it runs.
    record.Injects<&Self::_cloudShadowActiveFlag, &Self::_villageDecoParticleActiveFlag,
                   &Self::_cleanRobotCenterFxActiveFlag, &Self::_worldAnimationPauseFlag,
                   &Self::_pinDecoratorCollection, &Self::_elementMaskManager, &Self::_coinFountainEffectVisibleFlag,
                   &Self::_cleanRobotLongTakeVisibleFlag>();
}

namespace {
// Nothing refers to these two; they are here for what their constructors do during static
// initialisation.
const RegisterSettings<MyVillageVisibilitySetting> registeredMyVillageVisibilitySetting;
const RegisterComponent<MyVillageVisibilityControlBehaviour> registeredMyVillageVisibilityControlBehaviour;
}

}
