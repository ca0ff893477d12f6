/*
 * Binds the settings, the bubble pools, the object manager and the outline daemon into the
 * container, one instance of each, so that all who ask share the same state.
 */
#include "Features/VillageLife/Near/VillageInteractionInstaller.h"

#include "Features/VillageLife/Near/VillageInteractionConfig.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "Features/VillageLife/Near/VillageInteractionOutlineDaemon.h"
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<VillageInteractionInstaller> registeredVillageInteractionInstaller;
}

void VillageInteractionInstaller::InstallBindings(Container& container) {
    container.BindSingle(*_villageInteractionConfig);
    container.BindSingle(*_interactionObjectBubbleCatalog);
    container.BindSingle<VillageDirectInteractionBubblePoolManager>();
    // Bound under its interfaces too, so that the instance that ticks is the one that others
    // register objects with.
    container.BindInterfacesAndSelfSingle<VillageInteractionObjectManager>();
    // It works through the events it subscribes to in its constructor, so it must exist before
    // anybody asks for it.
    container.BindSingle<VillageInteractionOutlineDaemon>().Eager();
}

void VillageInteractionInstaller::Describe(ComponentRecord<VillageInteractionInstaller>& record) {
    using Self = VillageInteractionInstaller;
    record.Fields<&Self::_villageInteractionConfig, &Self::_interactionObjectBubbleCatalog>();
}

}
