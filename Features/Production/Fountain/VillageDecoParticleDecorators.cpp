/*
 * Puts a wandering particle into a village when it is decorated and takes it out again when the
 * decoration is undone. Both decorators go through SpawnParticle and RemoveParticle, and differ in
 * where the record, layout and flag come from. The registrations at the end attach one of them to
 * the main scene's village and the other to two kinds of scaffold.
 */
#include "Features/Production/Fountain/VillageDecoParticleDecorators.h"

#include "Data/Structures/VillageFiles.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Features/Production/Fountain/VillageDecoParticle.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDef.h"

namespace Nimb::Game {

namespace {

// The particle places itself by local position at site centres, so the parent has to be the
// transform from which the layout is measured. The particle also keeps the addresses of village
// and layout, which both have to outlive it.
VillageDecoParticle& SpawnParticle(Transform& parent, const VillageRecord& village, const VillageLayout& layout,
                                   VillageDecoParticleActiveFlag& activeFlag) {
    const auto& original = *AssetCatalog::Instance().Load<SceneObject>("VillageDecoParticle");
    auto& particle = *Templates::Instantiate(original, &parent).GetComponent<VillageDecoParticle>();
    // Run comes before the registration because it starts the loop. A pause that the flag gives on
    // registering would otherwise be undone by it.
    particle.Run(village, layout);
    activeFlag.RegisterDecoParticle(particle);
    return particle;
}

void RemoveParticle(Handle<VillageDecoParticle>& particle, VillageDecoParticleActiveFlag& activeFlag) {
    // Undoing without a particle does nothing, and clearing the handle below makes a second call
    // end here too.
    if (!particle) return;
    // The flag has to let go of the particle before it is destroyed, or it would be left with a
    // reference to a dead object.
    activeFlag.UnregisterDecoParticle(*particle);
    Destroy(&particle->Owner());
    particle = nullptr;
}

}

void MyVillageDecoParticleDecorator::Decorate() {
    _particle = SpawnParticle(GetTransform(), *_villageRecord, (*_villageLayoutRepo)[_villageRecord->LayoutName()],
                              *_activeFlag);
}

void MyVillageDecoParticleDecorator::Undecorate() { RemoveParticle(_particle, *_activeFlag); }

void MyVillageDecoParticleDecorator::Describe(ComponentRecord<MyVillageDecoParticleDecorator>& record) {
    using Self = MyVillageDecoParticleDecorator;
    record.Injects<&Self::_villageRecord, &Self::_villageLayoutRepo, &Self::_activeFlag>();
}

void SomeoneVillageDecoParticleDecorator::Decorate(const VillageScaffoldDecorateContext& context) {
    _villageRecord = context.VillageRecord;
    _particle = SpawnParticle(_scaffoldRoot, *_villageRecord, context.VillageLayout, _activeFlag);
}

void SomeoneVillageDecoParticleDecorator::Undecorate() {
    RemoveParticle(_particle, _activeFlag);
    // Let go only after the particle, which reads the record through a bare pointer, has been
    // removed.
    _villageRecord = nullptr;
}

namespace {

void AddDecoParticles(Scene& scene) {
    Container& container = scene.GetContainer();
    auto& village = container.Resolve<MyVillageDecoratorCollection>("MyVillage");
    village.Add(InstantiateComponent2<MyVillageDecoParticleDecorator>(container, village.Owner()));
}

const Framework::RegisterMainScenePart registeredDecoParticles(
    "VillageDecoParticles", [](Container&) {}, &AddDecoParticles);
// The same class serves both scaffold kinds, so a change to it affects either world.
const RegisterScaffoldDecorator<SomeoneVillageDecoParticleDecorator> registeredSomeoneDecoParticle(
    "DecoParticle", ScaffoldKind::SomeoneVillageWorld);
const RegisterScaffoldDecorator<SomeoneVillageDecoParticleDecorator> registeredWalkDecoParticle(
    "DecoParticle", ScaffoldKind::PipoControlWorld);

}

}
