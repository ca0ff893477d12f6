#include "World/Buildings/BuildingInstaller.h"

#include "World/Buildings/SegmentDestroySystem.h"
#include "World/Buildings/SegmentFactory.h"
#include "World/Buildings/SegmentFadeSystem.h"
#include "World/Buildings/SegmentObjects.h"
#include "World/Buildings/SegmentPipoTransparency.h"
#include "World/Buildings/SegmentResidents.h"
#include "World/Buildings/SegmentRespawnService.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Buildings/SegmentServices.h"
#include "World/Buildings/SegmentSkins.h"
#include "World/Buildings/SegmentStructures.h"
#include "World/Core/RoamingSystems.h"

namespace Nimb::Game {

void BuildingInstaller::InstallBindings(Container& container) {
    container.BindSingle<SegmentObjects>();
    container.BindSingle<SegmentStructures>();
    container.BindSingle<SegmentResidents>();
    container.BindSingle<SegmentFactory>();
    container.BindSingle<SegmentRespawnService>();
    container.BindSingle<SegmentOutlineService>();
    container.BindSingle<SegmentAnimatorService>();
    container.BindSingle<SegmentSkinMaterialRepo>();
    container.BindInterfacesAndSelfSingle<SegmentPipoTransparencyService>();
    RoamingSystems::Bind<SegmentSceneObjectGetter>(container);
    RoamingSystems::Bind<SegmentDestroySystem>(container);
    RoamingSystems::Bind<SegmentFadeSystem>(container).Eager();
    RoamingSystems::Bind<SegmentSkinDrawSystem>(container).Eager();
}

}
