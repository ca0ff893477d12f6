/*
 * Creates a sky box when the component starts and destroys it together with the component. The
 * template comes from the catalog when the container has a string under "NPCVillageSkyBoxKey",
 * otherwise the default is used.
 */
#include "Features/VillageLife/NpcVillage/NPCVillageSkyBoxCreator.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "World/Catalogs/WorldCatalogs.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<NPCVillageSkyBoxCreator> registeredNPCVillageSkyBoxCreator;

}

const SceneObject& NPCVillageSkyBoxCreator::ChooseTemplate() const {
    // A missing key is an ordinary case: the pointer is then null and selects the default.
    const auto* key = _container->TryResolve<std::string>("NPCVillageSkyBoxKey");
    return key ? (*_skyBoxCatalog)[*key] : *_defaultSkyBox;
}

void NPCVillageSkyBoxCreator::OnStart() { _skyBox = Templates::Instantiate(ChooseTemplate(), nullptr, *_container); }

void NPCVillageSkyBoxCreator::OnDestroy() { Destroy(_skyBox.Get()); }

void NPCVillageSkyBoxCreator::Describe(ComponentRecord<NPCVillageSkyBoxCreator>& record) {
    using Self = NPCVillageSkyBoxCreator;
    record.Fields<&Self::_skyBoxCatalog, &Self::_defaultSkyBox>();
    record.Injects<&Self::_container>();
}

}
