/*
 * Creates a Pipo from the skeleton for the interface, puts it far below and stops its animator. It
 * is bound as a part of the main scene, and whoever asks the container for an IPipoBaseSkeleton
 * gets the skeleton of this mannequin.
 */
#include "Game/Previews/Pipos/CostumeMannequin.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

constexpr float farBelow = -16000;

const Framework::RegisterMainScenePart costumeMannequin("CostumeMannequin", [](Container& container) {
    container.BindSingle<CostumeMannequin>();
    // Resolved through the mannequin, so that no second skeleton is made for the interface.
    container.BindResolveSingle<IPipoBaseSkeleton, CostumeMannequin>(
        [](CostumeMannequin& mannequin) -> IPipoBaseSkeleton& { return mannequin.Skeleton(); });
});

}

CostumeMannequin::CostumeMannequin(const PipoAssetBundle& assetBundle) {
    SceneObject& pipo = Templates::Instantiate(assetBundle.LoadSkeletonForUI());
    pipo.Name = "CostumeMannequin";
    pipo.GetTransform().SetLocalPosition({0, farBelow, 0});
    _skeleton = pipo.GetComponent<PipoBaseSkeleton>();
    _skeleton->Initialize();
    // Pictures show it at rest.
    _skeleton->Animator->SetEnabled(false);
}

}
