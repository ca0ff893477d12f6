#pragma once

#include "Base/Types/RenderTypes.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

class MyVillageDecoratorCollection;

// What of the own village a screen would rather not see moving behind it.
class MyVillageVisibilitySetting : public Asset {
public:
    bool HideCloudShadow = false;
    bool HideDecoParticle = false;
    bool HideCleanRobot = false;
    bool HideCleanRobotCenterFx = false;
    bool HideCoinFountainFx = false;
    bool HidePinDecorators = false;
    bool PauseAllAnimations = false;
    bool OverrideElementMask = false;
    Base::ElementMask ElementMask = Base::ElementMask::All;

    static void Describe(Record<MyVillageVisibilitySetting>& record);
};

// Calms the village for as long as it is enabled. Other screens may ask for the same meanwhile, but for the pins: only
// one at a time can take those away.
class MyVillageVisibilityControlBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<MyVillageVisibilityControlBehaviour>& record);

private:
    Handle<MyVillageVisibilitySetting> _setting;
    Model::CloudShadowActiveFlag* _cloudShadowActiveFlag = nullptr;
    Model::VillageDecoParticleActiveFlag* _villageDecoParticleActiveFlag = nullptr;
    Model::CleanRobotCenterFxActiveFlag* _cleanRobotCenterFxActiveFlag = nullptr;
    WorldAnimationPauseFlag* _worldAnimationPauseFlag = nullptr;
    Named<MyVillageDecoratorCollection, "MyVillagePin"> _pinDecoratorCollection;
    Named<ElementMaskManager, "WorldRoaming"> _elementMaskManager;
    // There are none before the features that draw them.
    Optional<Model::CoinFountainEffectVisibleFlag> _coinFountainEffectVisibleFlag;
    Optional<Model::CleanRobotLongTakeVisibleFlag> _cleanRobotLongTakeVisibleFlag;
};

}
