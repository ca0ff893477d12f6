/*
 * Registers the services and systems that work on buildings in the container. The catalogs and
 * shared settings they depend on come first, then the plain services, and last the systems, which
 * go through RoamingSystems. Nothing is built or run by hand here; the container puts the parts
 * together from these bindings.
 */
#include "World/Buildings/BuildingInstaller.h"

#include "Framework/Assets/BindCatalog.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Buildings/SegmentDestroySystem.h"
#include "World/Buildings/SegmentFactory.h"
#include "World/Buildings/SegmentFadeSystem.h"
#include "World/Buildings/SegmentLights.h"
#include "World/Buildings/SegmentObjects.h"
#include "World/Buildings/SegmentPipoTransparency.h"
#include "World/Buildings/SegmentResidents.h"
#include "World/Buildings/SegmentRespawnService.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Buildings/SegmentServices.h"
#include "World/Buildings/SegmentSkins.h"
#include "World/Buildings/SegmentStructures.h"
#include "World/Buildings/SegmentTransparency.h"
#include "World/Catalogs/ModelProperty.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Catalogs/SegmentSkins.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/RoamingSystems.h"
#include "World/Land/WorldAnimationPauseFlag.h"
#include "World/Land/WorldRenderingSettings.h"

namespace Nimb::Game {

namespace {

template <class T>
void BindOnce(Container& container) {
    // Another installer may have bound the type before. Keeping that binding means that all users
    // share one instance, where a second one would split the state between them.
    if (!container.HasBinding<T>()) container.BindSingle<T>();
}

void BindNeeds(Container& container) {
    Framework::BindCatalog<BuildingMaterialReplacementCatalog>(container);
    Framework::BindCatalog<ConstructionBoxCatalog>(container);
    Framework::BindCatalog<PipoStreetCatalog>(container);
    Framework::BindCatalog<SegmentSkinCatalogRepo>(container);
    Framework::BindCatalog<WorldEffectSettings>(container);
    // These three are not particular to buildings, so each is added only if it is still missing.
    BindOnce<ModelPropertyRepo>(container);
    BindOnce<WorldAnimationPauseFlag>(container);
    BindOnce<WorldRenderingSettings>(container);
}

}

void BuildingInstaller::InstallBindings(Container& container) {
    BindNeeds(container);
    container.BindSingle<SegmentObjects>();
    container.BindSingle<SegmentStructures>();
    container.BindSingle<SegmentResidents>();
    container.BindSingle<SegmentLights>();
    container.BindSingle<SegmentFactory>();
    container.BindSingle<SegmentRespawnService>();
    container.BindSingle<SegmentOutlineService>();
    container.BindSingle<SegmentAnimatorService>();
    container.BindSingle<SegmentSkinMaterialRepo>();
    // The two transparency services are bound under their interfaces as well, so that they are
    // also found by code that asks for an interface and does not know the class.
    container.BindInterfacesAndSelfSingle<SegmentTransparencyService>();
    container.BindInterfacesAndSelfSingle<SegmentPipoTransparencyService>();
    RoamingSystems::Bind<SegmentSceneObjectGetter>(container);
    RoamingSystems::Bind<SegmentDestroySystem>(container);
    // The fade and skin drawing systems are bound eagerly, as they have to run even if nothing
    // ever asks for them.
    RoamingSystems::Bind<SegmentFadeSystem>(container).Eager();
    RoamingSystems::Bind<SegmentSkinDrawSystem>(container).Eager();
}

}
